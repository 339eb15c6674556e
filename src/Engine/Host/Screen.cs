using SkiaSharp;

namespace Engine;

/// <summary>A surface on which the next frame of a window is drawn, and which then shows it.</summary>
internal abstract class Screen : IDisposable
{
    /// <summary>
    /// After how many failed frames in a row the screen counts as lost. A few may fail while the window is moved or the
    /// desktop is locked.
    /// </summary>
    private const int MaxFailedFrames = 30;

    private int failedFrames;

    /// <summary>The size of the drawing in pixels; it may be smaller than the window.</summary>
    public SKSizeI Size { get; private protected set; }

    public SKCanvas Canvas => Surface!.Canvas;

    /// <summary>The graphics context of the canvas, or null if it is drawn in memory.</summary>
    public virtual GRContext? Context => null;

    /// <summary>Whether the processor draws, as there is no graphics card.</summary>
    public virtual bool IsDrawnByProcessor => true;

    /// <summary>Whether drawing no longer reaches the window. The screen then has to be opened again.</summary>
    public virtual bool IsLost => Surface is null || failedFrames >= MaxFailedFrames;

    private protected SKSurface? Surface { get; set; }

    /// <summary>Fits the drawing to the window's new size in pixels.</summary>
    public abstract void Resize(SKSizeI window);

    /// <summary>Shows the drawing in the window.</summary>
    public abstract void Present();

    /// <summary>Opens a new screen for the same window. Returns null if that is not possible yet.</summary>
    public abstract Screen? Reopen();

    /// <summary>Writes the drawing into a PNG file. Has to be called before it is shown.</summary>
    public void Save(string path)
    {
        using var bitmap = new SKBitmap(Size.Width, Size.Height);
        Surface!.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        using var image = SKImage.FromBitmap(bitmap);
        image.Save(path);
    }

    public abstract void Dispose();

    private protected void CountFailedFrames(bool isShown) => failedFrames = isShown ? 0 : failedFrames + 1;
}
