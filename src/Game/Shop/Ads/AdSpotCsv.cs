using SkiaSharp;

namespace Ads;

/// <summary>An ad that the game plays itself. Its texts are found by its id.</summary>
/// <param name="Id">1 for the first.</param>
/// <param name="Figure">The figure that advertises.</param>
/// <param name="Product">A picture of the advertised thing beside the figure; may be empty.</param>
/// <param name="Motion">The motion that the figure repeats.</param>
/// <param name="Colors">The colours of the background, from top to bottom.</param>
public sealed record AdSpotCsv(int Id, string Figure, string Product, string Motion, IReadOnlyList<SKColor> Colors)
{
    public static AdSpotCsv Read(TableRow row) => new(
        row.Level("id"), row["figure"].Text, row["product"].Text, row["motion"].Text,
        row["colors"].List(static color => color.Value(SKColor.Parse)));
}
