using System.Numerics;
using Xunit;

namespace Engine.Tests;

public class CanvasTests
{
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(540, 960)]
    [InlineData(1921, 1081)]
    [InlineData(333, 1999)]
    [InlineData(1, 1)]
    [InlineData(0, 0)]
    public void The_whole_canvas_is_visible_at_the_lower_edge_of_any_window(int width, int height)
    {
        var canvas = new Canvas();
        canvas.Fit(width, height);

        var visible = canvas.VisibleArea;
        var pixel = 1 / canvas.Scale;
        Assert.True(visible.Left <= 0.01f && visible.Top <= 0.01f);
        Assert.True(visible.Right >= Canvas.Width - 0.01f && visible.Bottom >= Canvas.Height - 0.01f);
        Assert.True(MathF.Abs(visible.MidX - (Canvas.Width / 2)) <= pixel);
        Assert.True(MathF.Abs(visible.Bottom - Canvas.Height) <= pixel);
        Assert.Equal(Math.Max(width, 1), visible.Width * canvas.Scale, 0.01f);
    }

    [Fact]
    public void LeftOffset_moves_the_canvas_by_whole_pixels()
    {
        var canvas = new Canvas();
        canvas.Fit(1280, 801);
        var (width, left) = (canvas.VisibleArea.Width, canvas.ToPixels.M31);
        canvas.LeftOffset = 100.3f;
        Assert.Equal(width, canvas.VisibleArea.Width, 0.01f);
        Assert.Equal(left - MathF.Round(100.3f * canvas.Scale), canvas.ToPixels.M31, 1f);
        Assert.Equal(MathF.Round(canvas.ToPixels.M31), canvas.ToPixels.M31);
    }

    [Fact]
    public void Units_convert_to_pixels_and_back()
    {
        var canvas = new Canvas();
        canvas.Fit(1600, 960);

        var point = new Vector2(270, 1500);
        var pixel = Vector2.Transform(point, canvas.ToPixels);
        Assert.Equal(new Vector2(530 + 135, 750), pixel);
        Assert.Equal(point, canvas.FromPixels(pixel));
    }
}
