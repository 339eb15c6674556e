using System.Xml.Linq;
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
        Children =
        [
            // The valley goes on beside the canvas, and fades there too. Nothing behind it can be touched yet.
            new WindowArea { Touchable = true },
            new Valley(),
            new Picture("title/logo") { Width = 900, Anchor = Anchor.Top, Margin = (0, 130, 0, 0) },
        ],
    };

    private static Sprite? Cut(string name, Func<Drawing, IEnumerable<XElement>> find) =>
        Game.Current.Pictures.Open("title/splash") is { } drawing
            ? Game.Current.Pictures.Cut(drawing, name, [.. find(drawing)])
            : null;

    private static Sprite? Cut(string name, Predicate<string?> isWanted) =>
        Cut(name, drawing => drawing.Root.Elements().Where(part => isWanted((string?)part.Attribute("id"))));

    /// <summary>The valley without its sky and its heroes. In a wide window it goes on to both sides.</summary>
    internal class EmptyValley : Node
    {
        // What lies at this height of the picture stays where it is: the hills behind the heroes.
        protected const float Horizon = 1150;
        protected const float Somewhat = 1.2f;

        private readonly Sprite? land = Cut("land", IsLand);
        private readonly Sprite? landBeside = Cut("land beside", static drawing => drawing.Root.Elements()
            .Where(static part => IsLand((string?)part.Attribute("id"))).Elements()
            .Where(static part => !StandsOnce((string?)part.Attribute("id"))));

        private readonly Sprite? front = Cut("front", static id => id is null or "splash-brambles");
        private readonly Sprite? leftPost = Cut("left post", static id => id is "splash-post-left");
        private readonly Sprite? rightPost = Cut("right post", static id => id is "splash-post-right");

        /// <summary>How large the picture is for the present window.</summary>
        internal static float Zoom => Math.Min(Wide, Somewhat);

        protected static float Wide => Game.Canvas.Visible.Width / Canvas.Width;

        protected override void Paint(Painter painter)
        {
            // It fades as one picture.
            painter.PushGroup(Game.Canvas.Visible, 1);
            DrawLand(painter, Zoom);
            DrawFront(painter);
            painter.PopGroup();
        }

        protected static void Draw(Painter painter, Sprite? piece, float size, float still = Horizon)
        {
            if (piece is not null)
            {
                painter.Push(Matrix3x2.CreateScale(size, new Vector2(Canvas.Width / 2, still)));
                painter.Draw(piece, piece.Box);
                painter.Pop();
            }
        }

        protected void DrawLand(Painter painter, float size) => DrawOn(painter, land, landBeside, size);

        /// <summary>Draws the hedge as far as the window goes, between posts at its edges.</summary>
        protected void DrawFront(Painter painter)
        {
            var aside = Canvas.Width * (Wide - Zoom) / 2;
            DrawAside(painter, leftPost, -aside);
            DrawAside(painter, rightPost, aside);
            DrawOn(painter, front, front, Zoom);
        }

        private static bool IsLand(string? id) => id is "splash-far" or "splash-hills" or "splash-near";

        private static bool StandsOnce(string? id) =>
            id is "splash-temple" or "splash-volcano" or "splash-castle" or "splash-windmill";

        private static void DrawAside(Painter painter, Sprite? piece, float way)
        {
            painter.Push(Matrix3x2.CreateTranslation(way, 0));
            Draw(painter, piece, Zoom);
            painter.Pop();
        }

        /// <summary>Draws a piece as wide as the picture, and mirror images of another beside it as far as the window goes.</summary>
        private static void DrawOn(Painter painter, Sprite? piece, Sprite? beside, float size)
        {
            var seen = Game.Canvas.Visible;
            var width = Canvas.Width * Zoom;
            var reach = (int)MathF.Ceiling(((seen.Width / width) - 1) / 2);
            for (var i = -reach; i <= reach; i++)
            {
                painter.Push(Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1, new Vector2(Canvas.Width / 2, 0)) *
                    Matrix3x2.CreateTranslation(i * width, 0));
                painter.PushClip(SKRect.Create((Canvas.Width - width) / 2, seen.Top, width, seen.Height));
                Draw(painter, i == 0 ? piece : beside, size);
                painter.PopClip();
                painter.Pop();
            }
        }
    }

    /// <summary>
    /// The valley, with the heroes as large as the canvas. In a tall window the sky rises above them, and the land with it.
    /// In a somewhat wider window all of it is larger; in a wide one it goes on to both sides, into the dusk.
    /// </summary>
    private sealed class Valley : EmptyValley
    {
        // Around it the rays go on in a wide window.
        private const float Sun = 930;
        private const float LandShare = 0.3f;

        // So far beside the canvas it is as dark as it gets.
        private const float DuskEnd = 1700;

        // It is wiped from a little before where it begins: where that is within a pixel, a line would remain.
        private const float Overlap = 4;

        private static readonly SKColor Dusk = Palette.Night.WithAlpha(0xC0);

        private readonly Sprite? sky = Cut("sky", static id => id is "splash-sky");
        private readonly Sprite? heroes = Cut("heroes", static id => id is "splash-heroes");

        protected override void Paint(Painter painter)
        {
            // The canvas stands on the lower edge of the view.
            painter.Push(Matrix3x2.CreateTranslation(0, Extent.Y - Canvas.Height));
            var tall = (Horizon - Game.Canvas.Visible.Top) / Horizon;
            Draw(painter, sky, Math.Max(tall, Wide), Wide > Somewhat ? Sun : Horizon);
            DrawLand(painter, Math.Max(1 + ((tall - 1) * LandShare), Zoom));
            Draw(painter, heroes, Zoom);
            DrawFront(painter);
            if (Wide > Somewhat)
            {
                DrawDusk(painter, Game.Canvas.Visible);
            }

            painter.Pop();
        }

        /// <summary>Beside the canvas it grows ever darker.</summary>
        private static void DrawDusk(Painter painter, SKRect seen)
        {
            painter.PushSheet(seen);
            painter.Fill(seen with { Right = 0 }, Dusk);
            painter.Fill(seen with { Left = Canvas.Width }, Dusk);
            var down = new Vector2(0, seen.Height);
            painter.Wipe(new Vector2(Overlap, seen.Top), down, new Vector2(-DuskEnd, 0));
            painter.Wipe(new Vector2(Canvas.Width - Overlap, seen.Top), down, new Vector2(DuskEnd, 0));
            painter.Pop();
        }
    }
}
