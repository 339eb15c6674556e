using SkiaSharp;
using Utils;

namespace Game.Tests.Interface;

public class HuesTests
{
    public static TheoryData<string> All =>
    [
        .. typeof(Hues).GetFields().Select(static hue => (string)hue.GetRawConstantValue()!)
            .Concat(Enum.GetValues<RarityEnum>().Select(Hues.Of)).Distinct(),
    ];

    // The texts are equally light in all windows, so a lighter background would make them hard to read.
    [Theory]
    [MemberData(nameof(All))]
    public void No_window_is_lighter_than_those_of_the_house(string hue)
    {
        var (house, place) = (Ramps.Find("dusk")!.Value, Ramps.Find($"dusk_{hue}")!.Value);

        Assert.NotNull(Ramps.Find(hue));
        Assert.All(
            [(house.Deep, place.Deep), (house.Shade, place.Shade), (house.Base, place.Base)],
            static tones => Assert.InRange(Lightness(tones.Item2), 0, Lightness(tones.Item1) + 0.001));
    }

    [Theory]
    [MemberData(nameof(All))]
    public void Texts_that_stand_back_are_as_light_as_in_the_house(string hue) =>
        Assert.All(
            [Palette.Muted, Palette.Soft],
            text => Assert.InRange(Lightness(Ramps.Recolor(text, Hues.Swap(hue))), Lightness(text), Lightness(text) * 1.05));

    private static double Lightness(SKColor color) =>
        (0.2126 * Linear(color.Red)) + (0.7152 * Linear(color.Green)) + (0.0722 * Linear(color.Blue));

    private static double Linear(byte part) => part <= 10 ? part / 255.0 / 12.92 : Math.Pow(((part / 255.0) + 0.055) / 1.055, 2.4);
}
