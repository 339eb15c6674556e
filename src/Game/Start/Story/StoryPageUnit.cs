using SkiaSharp;

namespace UI.Model;

/// <summary>A picture of the story, with a caption if it has one.</summary>
public sealed class StoryPageUnit : Box
{
    private const float FadeInDuration = 0.5f;
    private const float TimeShowWithSentence = 3;
    private const float TimeShowWithoutSentence = 1;
    private const float RiseDistance = 40;

    private static readonly SKColor CaptionBorderColor = new(0xFF24163A);
    private static readonly SKColor CaptionColor = new(0xFFF8E8CF);
    private static readonly TextStyle SentenceStyle = TextStyle.Message with { Color = Palette.Ink };

    private readonly Picture picture;
    private readonly Node caption;

    public StoryPageUnit(string picture, string sentence)
    {
        this.picture = new Picture(picture);
        caption = new Box
        {
            Active = sentence.Length > 0,
            Floats = true,
            Anchor = Anchor.At(0.5f, 1),
            Offset = new Vector2(0, 4),
            MaxWidth = 880,
            Fill = CaptionBorderColor,
            CornerRadius = 26,
            Padding = 5,
            Children =
            [
                new Box
                {
                    Fill = CaptionColor,
                    CornerRadius = 21,
                    Padding = (44, 10),
                    Children = [new Label(sentence, SentenceStyle) { Align = TextAlign.Center, Wraps = true }],
                },
            ],
        };
        Alpha = 0;
        Children = [this.picture, caption];
    }

    /// <summary>
    /// Fades in the picture. Returns the seconds to wait before the next one, which leave time to read, except after
    /// the last picture of a page.
    /// </summary>
    public float ShowWithAnim(bool isLast)
    {
        Position = new Vector2(0, RiseDistance);
        Animate().MoveTo(Vector2.Zero, FadeInDuration, Ease.Out);
        Animate().FadeTo(1, FadeInDuration);
        return FadeInDuration + (isLast ? 0 : caption.Active ? TimeShowWithSentence : TimeShowWithoutSentence);
    }

    /// <summary>Zooms in until a spot of the picture, as shares of its size, lies on a point of the canvas.</summary>
    public Tween ZoomInTo(Vector2 picturePoint, Vector2 canvasPoint, float scale, float seconds)
    {
        caption.Animate().FadeTo(0, seconds / 2);
        picture.Animate().ScaleTo(scale, seconds);
        return picture.Animate()
            .MoveTo(canvasPoint - picture.Center - ((picturePoint - picture.Pivot) * picture.Extent * scale), seconds);
    }

    public void ShowWithoutAnim()
    {
        Animate().MoveTo(Vector2.Zero, 0);
        Animate().FadeTo(1, 0);
    }
}
