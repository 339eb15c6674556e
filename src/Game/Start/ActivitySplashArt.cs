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

    private static Sprite? Cut(string name, Predicate<string?> isWanted) => Game.Current.Pictures.Open("title/splash") is { } drawing
        ? Game.Current.Pictures.Cut(
            drawing, name, [.. drawing.Root.Elements().Where(part => isWanted((string?)part.Attribute("id")))])
        : null;

    /// <summary>The valley without its sky and its heroes. In a wide window it goes on to both sides.</summary>
    internal sealed class EmptyValley : Node
    {
        private readonly Sprite? valley = Cut("empty", static id => id is not ("splash-sky" or "splash-heroes"));

        protected override void Paint(Painter painter) => Valley.DrawOn(painter, valley, Valley.Zoom);
    }

    /// <summary>
    /// The valley, with the heroes as large as the canvas. In a tall window the sky rises above them, and the land with it.
    /// In a somewhat wider window all of it is larger; in a wide one it goes on to both sides, into the dusk.
    /// </summary>
    private sealed class Valley : Node
    {
        // What lies at this height of the picture stays where it is: the hills behind the heroes.
        private const float Horizon = 1150;

        // Around it the rays go on in a wide window.
        private const float Sun = 930;
        private const float LandShare = 0.3f;
        private const float Somewhat = 1.2f;

        // So far beside the canvas it is as dark as it gets.
        private const float DuskEnd = 1700;
        private static readonly SKColor Dusk = Palette.Night.WithAlpha(0xC0);

        private readonly Sprite? sky = Cut("sky", static id => id is "splash-sky");
        private readonly Sprite? land = Cut("land", static id => id is "splash-far" or "splash-hills" or "splash-near");
        private readonly Sprite? heroes = Cut("heroes", static id => id is "splash-heroes");
        private readonly Sprite? front = Cut("front", static id => id is null or "splash-brambles");

        /// <summary>How large the picture is for the present window.</summary>
        public static float Zoom => Math.Min(Wide, Somewhat);

        private static float Wide => Game.Canvas.Visible.Width / Canvas.Width;

        /// <summary>Draws a piece as wide as the picture, and its mirror images beside it as far as the window goes.</summary>
        public static void DrawOn(Painter painter, Sprite? piece, float size)
        {
            var seen = Game.Canvas.Visible;
            var width = Canvas.Width * Zoom;
            var reach = (int)MathF.Ceiling(((seen.Width / width) - 1) / 2);
            for (var i = -reach; i <= reach; i++)
            {
                painter.Push(Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1, new Vector2(Canvas.Width / 2, 0)) *
                    Matrix3x2.CreateTranslation(i * width, 0));
                painter.PushClip(SKRect.Create((Canvas.Width - width) / 2, seen.Top, width, seen.Height));
                Draw(painter, piece, size);
                painter.PopClip();
                painter.Pop();
            }
        }

        protected override void Paint(Painter painter)
        {
            // The canvas stands on the lower edge of the view.
            painter.Push(Matrix3x2.CreateTranslation(0, Extent.Y - Canvas.Height));
            var tall = (Horizon - Game.Canvas.Visible.Top) / Horizon;
            Draw(painter, sky, Math.Max(tall, Wide), Wide > Somewhat ? Sun : Horizon);
            DrawOn(painter, land, Math.Max(1 + ((tall - 1) * LandShare), Zoom));
            Draw(painter, heroes, Zoom);
            DrawOn(painter, front, Zoom);
            if (Wide > Somewhat)
            {
                DrawDusk(painter, Game.Canvas.Visible);
            }

            painter.Pop();
        }

        private static void Draw(Painter painter, Sprite? piece, float size, float still = Horizon)
        {
            if (piece is not null)
            {
                painter.Push(Matrix3x2.CreateScale(size, new Vector2(Canvas.Width / 2, still)));
                painter.Draw(piece, piece.Box);
                painter.Pop();
            }
        }

        /// <summary>Beside the canvas it grows ever darker.</summary>
        private static void DrawDusk(Painter painter, SKRect seen)
        {
            painter.PushSheet(seen);
            painter.Fill(seen with { Right = 0 }, Dusk);
            painter.Fill(seen with { Left = Canvas.Width }, Dusk);
            var down = new Vector2(0, seen.Height);
            painter.Wipe(new Vector2(0, seen.Top), down, new Vector2(-DuskEnd, 0));
            painter.Wipe(new Vector2(Canvas.Width, seen.Top), down, new Vector2(DuskEnd, 0));
            painter.Pop();
        }
    }
}
