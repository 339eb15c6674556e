using SkiaSharp;

namespace Workbench;

/// <summary>Keeps pictures.</summary>
internal static class PngFile
{
    /// <summary>Writes all that was drawn on a surface to a PNG file.</summary>
    public static void Save(this SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
