using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The portrait canvas on which all views are laid out, and its position in the window.</summary>
/// <remarks>
/// The canvas is always fully visible, and as large as the window allows. A wider window shows more of the world on
/// both sides. In a taller window, the canvas is at the lower edge, and nodes that are anchored to the top move to the
/// upper edge. There are never black bars.
/// </remarks>
public sealed class Canvas
{
    public const float Width = 1080;
    public const float Height = 1920;

    private SKSizeI windowSize;
    private float leftOffset;

    internal Canvas() => Fit((int)Width, (int)Height);

    /// <summary>Raised after the window has changed its size.</summary>
    public event Action? Resized;

    /// <summary>Raised after <see cref="LeftOffset"/> has changed.</summary>
    public event Action? Moved;

    /// <summary>Calls a method now, and again whenever the window has changed its size.</summary>
    /// <param name="fit">Fits something to the size of the window.</param>
    /// <param name="lifetime">The lifetime of the owner. The method is not called after its end.</param>
    public void RunOnResize(Action fit, CancellationToken lifetime)
    {
        Resized += fit;
        lifetime.Register(() => Resized -= fit);
        fit();
    }

    /// <summary>How far the canvas is shifted to the left from the middle of the window, in canvas units.</summary>
    public float LeftOffset
    {
        get => leftOffset;
        set
        {
            if (leftOffset != value)
            {
                leftOffset = value;
                UpdateTransform();
                Moved?.Invoke();
            }
        }
    }

    /// <summary>Pixels per canvas unit.</summary>
    public float Scale { get; private set; }

    /// <summary>The area that the window shows, in canvas units: the canvas itself and all around it.</summary>
    public SKRect VisibleArea { get; private set; }

    /// <summary>The transform from canvas units to pixels.</summary>
    public Matrix3x2 ToPixels { get; private set; }

    /// <summary>Returns the point of the canvas under a pixel.</summary>
    public Vector2 FromPixels(Vector2 pixel) => (pixel - ToPixels.Translation) / Scale;

    /// <summary>Fits the canvas into a drawing of the given size in pixels.</summary>
    internal void Fit(int pixelWidth, int pixelHeight)
    {
        windowSize = new SKSizeI(Math.Max(pixelWidth, 1), Math.Max(pixelHeight, 1));
        Scale = Math.Min(windowSize.Width / Width, windowSize.Height / Height);
        UpdateTransform();
        Resized?.Invoke();
    }

    private void UpdateTransform()
    {
        // Rounded to whole pixels, so that pictures which were drawn into the atlas at this scale stay sharp.
        var left = MathF.Round(((windowSize.Width - (Width * Scale)) / 2) - (leftOffset * Scale));
        var top = MathF.Round(windowSize.Height - (Height * Scale));
        ToPixels = new Matrix3x2(Scale, 0, 0, Scale, left, top);
        VisibleArea = new SKRect(-left / Scale, -top / Scale, (windowSize.Width - left) / Scale, Height);
    }
}
