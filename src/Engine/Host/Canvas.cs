using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>The portrait canvas on which everything is laid out, and how it lies in the window.</summary>
/// <remarks>
/// It is always wholly visible and as large as the window allows. A wider window shows more of the world on both sides. In a
/// taller one the canvas stands on the lower edge, and the interface goes on up to the upper one: what is anchored to the
/// top hangs there. There are never bars.
/// </remarks>
public sealed class Canvas
{
    public const float Width = 1080;
    public const float Height = 1920;

    private SKSizeI window;
    private float aside;

    internal Canvas() => Fit((int)Width, (int)Height);

    /// <summary>Raised after the window has changed its size.</summary>
    public event Action? Resized;

    /// <summary>Raised after it has stepped aside, or back.</summary>
    public event Action? Moved;

    /// <summary>Fits something to the window: now, and whenever that has changed its size.</summary>
    /// <param name="fit">What to do.</param>
    /// <param name="lifetime">Of the owner: it ends this.</param>
    public void Follow(Action fit, CancellationToken lifetime)
    {
        Resized += fit;
        lifetime.Register(() => Resized -= fit);
        fit();
    }

    /// <summary>How far it stands to the left of the middle of the window, in its own units.</summary>
    public float Aside
    {
        get => aside;
        set
        {
            if (aside != value)
            {
                aside = value;
                Place();
                Moved?.Invoke();
            }
        }
    }

    /// <summary>Pixels to a canvas unit.</summary>
    public float Scale { get; private set; }

    /// <summary>All that the window shows, in canvas units: the canvas itself and what lies around it.</summary>
    public SKRect Visible { get; private set; }

    /// <summary>From canvas units to pixels.</summary>
    public Matrix3x2 ToPixels { get; private set; }

    /// <summary>The canvas point under a pixel.</summary>
    public Vector2 FromPixels(Vector2 pixel) => (pixel - ToPixels.Translation) / Scale;

    /// <summary>Lays the canvas into a drawing of so many pixels.</summary>
    internal void Fit(int pixelWidth, int pixelHeight)
    {
        window = new SKSizeI(Math.Max(pixelWidth, 1), Math.Max(pixelHeight, 1));
        Scale = Math.Min(window.Width / Width, window.Height / Height);
        Place();
        Resized?.Invoke();
    }

    private void Place()
    {
        // On whole pixels, so that pictures baked at this scale stay sharp.
        var left = MathF.Round(((window.Width - (Width * Scale)) / 2) - (aside * Scale));
        var top = MathF.Round(window.Height - (Height * Scale));
        ToPixels = new Matrix3x2(Scale, 0, 0, Scale, left, top);
        Visible = new SKRect(-left / Scale, -top / Scale, (window.Width - left) / Scale, Height);
    }
}
