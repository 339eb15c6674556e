using System.Xml.Linq;
using SkiaSharp;
using UI.Model;

[assembly: ActivityView<ActivitySplashArt>(ActivityType.activity_splash_art)]

namespace UI.Model;

/// <summary>The title picture: the valley, the heroes and the name of the game.</summary>
public sealed class ActivitySplashArt : Activity
{
    protected override Transition ExitTransition => Transition.FadeOut with { Seconds = 0.3f };

    protected override Node Build() => new Box
    {
        Children =
        [
            // Covers the whole window, also beside the canvas, so that nothing behind the picture can be clicked.
            new WindowArea { Touchable = true },
            new Valley(),
            new Picture("title/logo") { Width = 900, Anchor = Anchor.Top, Margin = (0, 130, 0, 0) },
        ],
    };

    private static Sprite? MakePiece(string name, Func<Drawing, IEnumerable<XElement>> find) =>
        Game.Current.Pictures.Open("title/splash") is { } drawing
            ? Game.Current.Pictures.GetPart(drawing, name, [.. find(drawing)])
            : null;

    private static Sprite? MakePiece(string name, Predicate<string?> matchesId) =>
        MakePiece(name, drawing => drawing.Root.Elements().Where(part => matchesId((string?)part.Attribute("id"))));

    /// <summary>The valley without its sky and its heroes. In a wide window it continues on both sides.</summary>
    internal class EmptyValley : Node
    {
        // The height in the picture that stays in place when layers are scaled: the hills behind the heroes.
        protected const float Horizon = 1150;
        protected const float MaxZoom = 1.2f;

        private readonly Sprite? land = MakePiece("land", IsLand);
        private readonly Sprite? landBeside = MakePiece("land beside", static drawing => drawing.Root.Elements()
            .Where(static part => IsLand((string?)part.Attribute("id"))).Elements()
            .Where(static part => !IsLandmark((string?)part.Attribute("id"))));

        private readonly Sprite? hedge = MakePiece("front", static id => id is null or "splash-brambles");
        private readonly Sprite? leftPost = MakePiece("left post", static id => id is "splash-post-left");
        private readonly Sprite? rightPost = MakePiece("right post", static id => id is "splash-post-right");

        /// <summary>The scale of the picture for the current size of the window.</summary>
        internal static float Zoom => Math.Min(RelativeWidth, MaxZoom);

        protected static float RelativeWidth => Game.Canvas.VisibleArea.Width / Canvas.Width;

        protected override void Paint(Painter painter)
        {
            // Drawn as a group, so that the layers fade as one picture.
            painter.PushGroup(Game.Canvas.VisibleArea, 1);
            DrawLand(painter, Zoom);
            DrawHedge(painter);
            painter.PopGroup();
        }

        protected static void Draw(Painter painter, Sprite? piece, float scale, float fixedHeight = Horizon)
        {
            if (piece is not null)
            {
                painter.Push(Matrix3x2.CreateScale(scale, new Vector2(Canvas.Width / 2, fixedHeight)));
                painter.Draw(piece, piece.Box);
                painter.Pop();
            }
        }

        protected void DrawLand(Painter painter, float scale) => DrawAcrossWindow(painter, land, landBeside, scale);

        /// <summary>Draws the hedge across the whole window, between posts at its edges.</summary>
        protected void DrawHedge(Painter painter)
        {
            var sideOffset = Canvas.Width * (RelativeWidth - Zoom) / 2;
            DrawShifted(painter, leftPost, -sideOffset);
            DrawShifted(painter, rightPost, sideOffset);
            DrawAcrossWindow(painter, hedge, hedge, Zoom);
        }

        private static bool IsLand(string? id) => id is "splash-far" or "splash-hills" or "splash-near";

        private static bool IsLandmark(string? id) =>
            id is "splash-temple" or "splash-volcano" or "splash-castle" or "splash-windmill";

        private static void DrawShifted(Painter painter, Sprite? piece, float offset)
        {
            painter.Push(Matrix3x2.CreateTranslation(offset, 0));
            Draw(painter, piece, Zoom);
            painter.Pop();
        }

        /// <summary>
        /// Draws a piece of the picture in the middle, and another piece, mirrored every second time, on both sides.
        /// </summary>
        private static void DrawAcrossWindow(Painter painter, Sprite? piece, Sprite? sidePiece, float scale)
        {
            var visibleArea = Game.Canvas.VisibleArea;
            var width = Canvas.Width * Zoom;
            var copiesPerSide = (int)MathF.Ceiling(((visibleArea.Width / width) - 1) / 2);
            for (var i = -copiesPerSide; i <= copiesPerSide; i++)
            {
                painter.Push(Matrix3x2.CreateScale(i % 2 == 0 ? 1 : -1, 1, new Vector2(Canvas.Width / 2, 0)) *
                    Matrix3x2.CreateTranslation(i * width, 0));
                painter.PushClip(SKRect.Create((Canvas.Width - width) / 2, visibleArea.Top, width, visibleArea.Height));
                Draw(painter, i == 0 ? piece : sidePiece, scale);
                painter.PopClip();
                painter.Pop();
            }
        }
    }

    /// <summary>
    /// The valley with its sky and its heroes, fitted to the window. A tall window shows more sky, and the land grows a
    /// little. In a slightly wider window the whole picture is larger. In a wide one it continues on both sides, and
    /// gets darker there.
    /// </summary>
    private sealed class Valley : EmptyValley
    {
        // The height of the sun. In a wide window the sky is scaled around it, so that the rays still start there.
        private const float SunHeight = 930;
        private const float LandGrowthShare = 0.3f;

        // Distance from the canvas at which the darkness reaches its full strength.
        private const float DuskWidth = 1700;

        // The gradient begins a little inside the canvas. Otherwise a line would remain where the edge of the canvas
        // falls within a pixel.
        private const float DuskOverlap = 4;

        private static readonly SKColor DuskColor = Palette.Backdrop.WithAlpha(0xC0);

        private readonly Sprite? sky = MakePiece("sky", static id => id is "splash-sky");
        private readonly Sprite? heroes = MakePiece("heroes", static id => id is "splash-heroes");

        protected override void Paint(Painter painter)
        {
            // The picture is aligned to the lower edge of the window.
            painter.Push(Matrix3x2.CreateTranslation(0, Extent.Y - Canvas.Height));
            var relativeHeight = (Horizon - Game.Canvas.VisibleArea.Top) / Horizon;
            Draw(painter, sky, Math.Max(relativeHeight, RelativeWidth), RelativeWidth > MaxZoom ? SunHeight : Horizon);
            DrawLand(painter, Math.Max(1 + ((relativeHeight - 1) * LandGrowthShare), Zoom));
            Draw(painter, heroes, Zoom);
            DrawHedge(painter);
            if (RelativeWidth > MaxZoom)
            {
                DrawDusk(painter, Game.Canvas.VisibleArea);
            }

            painter.Pop();
        }

        /// <summary>Darkens the picture beside the canvas, more and more toward the edges of the window.</summary>
        private static void DrawDusk(Painter painter, SKRect visibleArea)
        {
            painter.PushLayer(visibleArea);
            painter.Fill(visibleArea with { Right = 0 }, DuskColor);
            painter.Fill(visibleArea with { Left = Canvas.Width }, DuskColor);
            var down = new Vector2(0, visibleArea.Height);
            painter.Erase(new Vector2(DuskOverlap, visibleArea.Top), down, new Vector2(-DuskWidth, 0));
            painter.Erase(new Vector2(Canvas.Width - DuskOverlap, visibleArea.Top), down, new Vector2(DuskWidth, 0));
            painter.Pop();
        }
    }
}
