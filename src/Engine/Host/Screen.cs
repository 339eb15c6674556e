using SkiaSharp;

namespace Engine;

/// <summary>The pixels of a window: a surface to draw the next frame on, and the way to show it.</summary>
internal abstract class Screen : IDisposable
{
    /// <summary>A window that is being moved or locked may refuse a few pictures, and takes the next.</summary>
    private const int MostFailures = 30;

    private int failures;

    /// <summary>The size of the drawing in pixels; it may be smaller than the window.</summary>
    public SKSizeI Size { get; private protected set; }

    public SKCanvas Canvas => Surface!.Canvas;

    /// <summary>The graphics context of the canvas, or none for one in memory.</summary>
    public virtual GRContext? Context => null;

    /// <summary>Whether the processor draws, as there is no graphics card.</summary>
    public virtual bool IsDrawnByProcessor => true;

    /// <summary>Whether nothing that is drawn reaches the window any more, until another one is opened in its place.</summary>
    public virtual bool IsLost => Surface is null || failures >= MostFailures;

    private protected SKSurface? Surface { get; set; }

    /// <summary>Takes on the window's new size in pixels.</summary>
    public abstract void Resize(SKSizeI window);

    /// <summary>Shows what was drawn.</summary>
    public abstract void Show();

    /// <summary>Opens another one in the same window, or gives none as long as there can't be any.</summary>
    public abstract Screen? Reopen();

    /// <summary>Writes what was drawn, and not shown yet, into a PNG file.</summary>
    public void Save(string path)
    {
        using var bitmap = new SKBitmap(Size.Width, Size.Height);
        Surface!.ReadPixels(bitmap.Info, bitmap.GetPixels(), bitmap.RowBytes, 0, 0);
        using var file = File.Create(path);
        bitmap.Encode(file, SKEncodedImageFormat.Png, 100);
    }

    public abstract void Dispose();

    private protected void Note(bool isShown) => failures = isShown ? 0 : failures + 1;
}
