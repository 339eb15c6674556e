using SkiaSharp;

namespace Workbench;

/// <summary>Saves drawings as PNG files.</summary>
internal static class PngFile
{
    /// <summary>Saves the content of a surface as a PNG file.</summary>
    public static void Save(this SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
