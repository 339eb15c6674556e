using SkiaSharp;

namespace UI;

/// <summary>A dark, opaque gradient in one hue that fills the window.</summary>
internal sealed class DarkGradient(string hue) : Gradient(Dark(hue), Deep(hue), Dark(hue))
{
    private static SKColor Deep(string hue) => Ramps.Find(hue)!.Value.Deep;

    private static SKColor Dark(string hue)
    {
        var (ink, deep) = (Palette.Ink, Deep(hue));
        return new SKColor(Mix(ink.Red, deep.Red), Mix(ink.Green, deep.Green), Mix(ink.Blue, deep.Blue));
    }

    private static byte Mix(byte ink, byte color) => (byte)(ink + ((color - ink) / 4));
}
