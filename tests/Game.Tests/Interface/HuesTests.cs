using SkiaSharp;
using Utils;

namespace Game.Tests.Interface;

public class HuesTests
{
    public static TheoryData<string> AllHues =>
    [
        .. typeof(Hues).GetFields().Select(static hue => (string)hue.GetRawConstantValue()!)
            .Concat(Enum.GetValues<RarityEnum>().Select(Hues.Of)).Distinct(),
    ];

    // The texts have the same lightness in all hues, so a lighter panel would make them hard to read.
    [Theory]
    [MemberData(nameof(AllHues))]
    public void No_hue_makes_panels_lighter_than_the_default_one(string hue)
    {
        var (defaultRamp, hueRamp) = (Ramps.Find("dusk")!.Value, Ramps.Find($"dusk_{hue}")!.Value);

        Assert.NotNull(Ramps.Find(hue));
        Assert.All(
            [(defaultRamp.Deep, hueRamp.Deep), (defaultRamp.Shade, hueRamp.Shade), (defaultRamp.Base, hueRamp.Base)],
            static tones => Assert.InRange(Lightness(tones.Item2), 0, Lightness(tones.Item1) + 0.001));
    }

    [Theory]
    [MemberData(nameof(AllHues))]
    public void Muted_texts_have_about_the_same_lightness_in_all_hues(string hue) =>
        Assert.All(
            [Palette.Muted, Palette.Secondary],
            text => Assert.InRange(Lightness(Ramps.Recolor(text, Hues.GetPaletteSwap(hue))), Lightness(text), Lightness(text) * 1.05));

    private static double Lightness(SKColor color) =>
        (0.2126 * ToLinear(color.Red)) + (0.7152 * ToLinear(color.Green)) + (0.0722 * ToLinear(color.Blue));

    private static double ToLinear(byte channel) =>
        channel <= 10 ? channel / 255.0 / 12.92 : Math.Pow(((channel / 255.0) + 0.055) / 1.055, 2.4);
}
