using SkiaSharp;

namespace Ads;

/// <summary>One of the valley's own ads. Its words are texts by its id.</summary>
/// <param name="Id">1 for the first.</param>
/// <param name="Figure">Who advertises.</param>
/// <param name="Product">A picture of what they praise, if it is not to be seen on themselves.</param>
/// <param name="Motion">What they do to convince.</param>
/// <param name="Colors">The colours behind them, from top to bottom.</param>
public sealed record AdSpotCsv(int Id, string Figure, string Product, string Motion, IReadOnlyList<SKColor> Colors)
{
    public static AdSpotCsv Read(TableRow row) => new(
        row.Level("id"), row["figure"].Text, row["product"].Text, row["motion"].Text,
        row["colors"].List(static color => color.Value(SKColor.Parse)));
}
