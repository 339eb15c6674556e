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

    /// <summary>The same valley behind a wide window's canvas, enlarged and in the dusk. Nobody stands there.</summary>
    private sealed class Surroundings : Node
    {
        // What lies at this height of the picture stays where it is: the hills behind the heroes.
        private const float Horizon = 1150;
        private static readonly SKColor Dusk = Palette.Night.WithAlpha(0x73);

        private Sprite? sprite;

        protected override void Paint(Painter painter)
        {
            var seen = Game.Canvas.Visible;
            if (seen.Width < Canvas.Width + 2 || (sprite ??= Cut()) is not { } valley)
            {
                return;
            }

            painter.PushClip(seen, 0);
            painter.Push(Matrix3x2.CreateScale(seen.Width / Canvas.Width, new Vector2(Canvas.Width / 2, Horizon)));
            painter.Draw(valley, valley.Box);
            painter.Pop();
            painter.Fill(seen, Dusk);
            painter.PopClip();
        }

        private static Sprite? Cut() => Game.Pictures.Open(Valley) is { } drawing
            ? Game.Pictures.Cut(drawing, "empty",
                [.. drawing.Root.Elements().Where(static part => (string?)part.Attribute("id") != "splash-heroes")])
            : null;
    }
}
