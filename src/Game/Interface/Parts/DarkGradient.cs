using SkiaSharp;

namespace UI;

/// <summary>A dark, opaque gradient in one hue that fills the window.</summary>
internal sealed class DarkGradient(string hue) : Gradient(GetDarkColor(hue), GetDeepColor(hue), GetDarkColor(hue))
{
    private static SKColor GetDeepColor(string hue) => Ramps.Find(hue)!.Value.Deep;

    private static SKColor GetDarkColor(string hue)
    {
        var (ink, deep) = (Palette.Ink, GetDeepColor(hue));
        return new SKColor(Mix(ink.Red, deep.Red), Mix(ink.Green, deep.Green), Mix(ink.Blue, deep.Blue));
    }

    private static byte Mix(byte ink, byte color) => (byte)(ink + ((color - ink) / 4));
}
