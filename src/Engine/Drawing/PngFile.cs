using SkiaSharp;

namespace Engine;

/// <summary>Saves drawings as PNG files.</summary>
internal static class PngFile
{
    /// <summary>Saves the content of a surface as a PNG file.</summary>
    public static void Save(this SKSurface surface, string path)
    {
        using var image = surface.Snapshot();
        image.Save(path);
    }

    /// <summary>Saves an image as a PNG file, and creates the folder of the file if it is missing.</summary>
    public static void Save(this SKImage image, string path)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var png = image.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(path);
        png.SaveTo(file);
    }
}
