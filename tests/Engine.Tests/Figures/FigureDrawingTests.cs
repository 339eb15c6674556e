/*
 * Draws figures into bitmaps of 100 x 100 pixels and checks single pixels, slot positions and the
 * pose of a thrown figure. The constructor writes the drawings "box" and "sky" before it opens the
 * game on their folder. Draw places the origin of a figure on the canvas, so that unmirrored units
 * of the drawing match pixels of the bitmap.
 */
using System.Numerics;
using SkiaSharp;
using Xunit;

namespace Engine.Tests;

public sealed class FigureDrawingTests : IDisposable
{
    private static readonly SKColor LightColor = new(0xFFEAF2FF);
    private static readonly SKColor ShadeColor = new(0xFF7A89B8);
    private readonly TestPictures pictures = new();
    private readonly Game game;

    public FigureDrawingTests()
    {
        // The body spans 20 to 80 and the origin is at x = 50, so the body covers the same pixels
        // when mirrored.
        pictures.Write("box", """
            <g data-part="body" data-pivot="50 100"><g data-toy="10 5 0"><path d="M20 20H80V80H20Z" fill="#B3C3E6"/></g></g>
            <g data-part="lid" data-pivot="50 20"><path d="M45 0H55V20H45Z" fill="#F04E58"/></g>
            """, """data-origin="50 100" """);
        pictures.Write("sky", """
            <g data-part="line" data-pivot="50 50"><path d="M0 45H100V55H0Z" fill="#F04E58"/></g>
            <g data-slot="star1" data-pivot="20 50" transform="translate(20 50)"><path d="M-9 -9H9V9H-9Z" fill="#FFC03A"/></g>
            <g data-slot="star2" data-pivot="80 10" transform="translate(80 10)"></g>
            """);
        game = new Game(new GameOptions { ContentFolder = pictures.Folder, DataFolder = Path.Combine(pictures.Folder, "device") });
    }

    // The light comes from the upper left, also if the figure or the canvas is mirrored.
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 1)]
    [InlineData(false, -1)]
    [InlineData(true, -1)]
    public void Mirrored_figure_is_lit_from_the_upper_left(bool facesLeft, int scaleX)
    {
        var figure = new Figure("box") { FacesLeft = facesLeft };

        using var drawn = Draw(figure, scaleX);

        // These points lie 2 pixels inside the left edge and 5 inside the right one. They stay the
        // same in all four cases, since the light must not turn with the figure.
        Assert.Equal(LightColor, drawn.GetPixel(22, 50));
        Assert.Equal(ShadeColor, drawn.GetPixel(75, 50));
    }

    [Fact]
    public void Skin_swaps_colours_and_Hide_removes_a_part()
    {
        var figure = new Figure("box") { Skin = "steel>gold" };
        figure.Hide("lid");

        using var drawn = Draw(figure);

        Assert.Equal(new SKColor(0xFFFFC03A), drawn.GetPixel(50, 50));
        // This point is inside the lid, which covers y from 0 to 20, and above the body, so only a
        // hidden lid leaves it transparent.
        Assert.Equal(0, drawn.GetPixel(50, 10).Alpha);
    }

    [Fact]
    public void Slots_outside_of_parts_have_positions_and_pictures()
    {
        var figure = new Figure("sky");

        using var drawn = TestPictures.Draw(game.Pictures, painter =>
        {
            // This drawing names no origin, and the expected values take the centre of its view
            // box, (50, 50), for it.
            painter.Push(Matrix3x2.CreateTranslation(50, 50));
            figure.Draw(painter);
        });

        // Positions are relative to the origin: (20, 50) becomes (-30, 0), and (80, 10) becomes
        // (30, -40). The second slot is empty but still has a position.
        Assert.Equal((new Vector2(-30, 0), new Vector2(30, -40)), (figure.SlotPosition("star1"), figure.SlotPosition("star2")));
        // The line also covers the pixel (20, 50), so the star has to be painted over it.
        Assert.Equal((new SKColor(0xFFFFC03A), new SKColor(0xFFF04E58)), (drawn.GetPixel(20, 50), drawn.GetPixel(50, 50)));
    }

    [Fact]
    public void Thrown_figure_flies_fades_and_recovers()
    {
        var figure = new Figure("box");
        figure.Throw(new Vector2(300, -600));
        figure.Advance(0.1f);
        // Negative y is up. At the initial speed 0.1 seconds would give -60, so the limit leaves
        // room for a flight that slows down.
        Assert.True(figure.PoseOffset.Y < -20);

        figure.Advance(2);
        Assert.True(figure.PoseOffset.X > 50);
        Assert.Equal(0, figure.Alpha);

        figure.Recover(0.2f);
        // Recovery takes 0.2 seconds, so after 0.3 the offset and the alpha must be exactly back
        // at their resting values.
        figure.Advance(0.3f);
        Assert.Equal((Vector2.Zero, 1), (figure.PoseOffset, figure.Alpha));
    }

    public void Dispose()
    {
        game.Dispose();
        pictures.Dispose();
    }

    private SKBitmap Draw(Figure figure, int scaleX = 1) => TestPictures.Draw(game.Pictures, painter =>
    {
        // The mirroring comes before the move, so the figure is mirrored around its own origin and
        // stays at (50, 100).
        painter.Push(Matrix3x2.CreateScale(scaleX, 1) * Matrix3x2.CreateTranslation(50, 100));
        figure.Draw(painter);
    });
}
