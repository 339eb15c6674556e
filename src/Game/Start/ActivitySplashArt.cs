using SkiaSharp;
using UI.Model;

[assembly: ActivityView<ActivitySplashArt>(ActivityType.activity_splash_art)]

namespace UI.Model;

/// <summary>The first picture: the valley, its heroes and the name of the game.</summary>
public sealed class ActivitySplashArt : Activity
{
    private const string Valley = "title/splash";

    protected override Transition Going => Transition.FadeOut with { Seconds = 0.3f };

    protected override Node Build() => new Box
    {
        Children =
        [
            new Surroundings(),
            new WindowArea
            {
                // A narrow window cuts its sides off.
                Children = [new Picture(Valley) { Width = Canvas.Width, Anchor = Anchor.FillDown, Fit = PictureFit.Cover }],
            },
            new Picture("title/logo") { Width = 900, Anchor = Anchor.Top, Margin = (0, 130, 0, 0) },
        ],
    };

    /// <summary>The valley beside the canvas of a wide window. Nobody stands there.</summary>
    private sealed class Surroundings : Node
    {
        private const float Overlap = 3;

        private Sprite? sprite;

        protected override void Paint(Painter painter)
        {
            var seen = Game.Canvas.Visible;
            if (seen.Width < Canvas.Width + 2)
            {
                return;
            }

            sprite ??= Cut();
            for (var left = Canvas.Width; left < seen.Right; left += Canvas.Width)
            {
                var isMirrored = left / Canvas.Width % 2 == 1;
                Draw(painter, left, isMirrored);
                Draw(painter, -left, isMirrored);
            }
        }

        private static Sprite? Cut() => Game.Pictures.Open(Valley) is { } drawing
            ? Game.Pictures.Cut(drawing, "empty",
                [.. drawing.Root.Elements().Where(static part => (string?)part.Attribute("id") != "splash-heroes")])
            : null;

        private void Draw(Painter painter, float left, bool isMirrored)
        {
            if (sprite is null)
            {
                return;
            }

            painter.Push(isMirrored
                ? new Matrix3x2(-1, 0, 0, 1, left + Canvas.Width, 0)
                : Matrix3x2.CreateTranslation(left, 0));

            // A little wider than its place, so that no light falls through between two of them.
            painter.Push(Matrix3x2.CreateScale(1 + (2 * Overlap / Canvas.Width), 1, new Vector2(Canvas.Width / 2, 0)));
            painter.PushClip(new SKRect(0, 0, Canvas.Width, Canvas.Height), 0);
            painter.Draw(isMirrored ? sprite.Mirrored : sprite, sprite.Box);
            painter.PopClip();
            painter.Pop();
            painter.Pop();
        }
    }
}
