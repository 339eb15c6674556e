using SkiaSharp;
using UI.Model;

[assembly: ActivityView<ActivitySplashArt>(ActivityType.activity_splash_art)]

namespace UI.Model;

/// <summary>The first picture: the valley, its heroes and the name of the game.</summary>
public sealed class ActivitySplashArt : Activity
{
    protected override Transition Going => Transition.FadeOut with { Seconds = 0.3f };

    protected override Node Build() => new Box
    {
        Children = [new Valley(), new Picture("title/logo") { Width = 900, Anchor = Anchor.Top, Margin = (0, 130, 0, 0) }],
    };

    /// <summary>The valley without its sky and its heroes.</summary>
    internal static Sprite? CutEmptyValley() => Cut("empty", static id => id is not ("splash-sky" or "splash-heroes"));

    private static Sprite? Cut(string name, Predicate<string?> isWanted) => Game.Current.Pictures.Open("title/splash") is { } drawing
        ? Game.Current.Pictures.Cut(
            drawing, name, [.. drawing.Root.Elements().Where(part => isWanted((string?)part.Attribute("id")))])
        : null;

    /// <summary>
    /// The valley, with the heroes as large as the canvas. In a tall window the sky rises above them, and the land with it.
    /// In a somewhat wider window all of it is larger; behind a wide one's canvas lies the same valley once more, enlarged and
    /// in the dusk. Nobody stands there.
    /// </summary>
    private sealed class Valley : Node
    {
        // What lies at this height of the picture stays where it is: the hills behind the heroes.
        private const float Horizon = 1150;
        private const float LandShare = 0.3f;
        private const float Somewhat = 1.2f;
        private static readonly SKColor Dusk = Palette.Night.WithAlpha(0xA0);

        private readonly Sprite? sky = Cut("sky", static id => id is "splash-sky");
        private readonly Sprite? land = Cut("land", static id => id is "splash-far" or "splash-hills" or "splash-near");
        private readonly Sprite? heroes = Cut("heroes", static id => id is "splash-heroes");
        private readonly Sprite? front = Cut("front", static id => id is null or "splash-brambles");

        protected override void Paint(Painter painter)
        {
            // The canvas stands on the lower edge of the view.
            painter.Push(Matrix3x2.CreateTranslation(0, Extent.Y - Canvas.Height));
            var seen = Game.Canvas.Visible;
            var wide = seen.Width / Canvas.Width;
            var size = 1f;
            if (wide <= Somewhat)
            {
                size = wide;
            }
            else
            {
                painter.PushClip(seen);
                Draw(painter, sky, wide);
                Draw(painter, land, wide);
                Draw(painter, front, wide);
                painter.Fill(seen, Dusk);
                painter.PopClip();

                // At the edges of the canvas nothing of it shines through.
                seen = seen with { Left = 0, Right = Canvas.Width };
                painter.Fill(seen, Palette.Night);
            }

            var tall = (Horizon - seen.Top) / Horizon;
            painter.PushClip(seen);
            Draw(painter, sky, Math.Max(tall, size));
            Draw(painter, land, Math.Max(1 + ((tall - 1) * LandShare), size));
            Draw(painter, heroes, size);
            Draw(painter, front, size);
            painter.PopClip();
            painter.Pop();
        }

        private static void Draw(Painter painter, Sprite? piece, float size)
        {
            if (piece is not null)
            {
                painter.Push(Matrix3x2.CreateScale(size, new Vector2(Canvas.Width / 2, Horizon)));
                painter.Draw(piece, piece.Box);
                painter.Pop();
            }
        }
    }
}
