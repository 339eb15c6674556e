namespace Ring;

/// <summary>The price of a star of a ring, and the dust for dismantling a ring with that many stars.</summary>
/// <param name="RingStar">The number of stars; 0 for a ring without.</param>
/// <param name="Cost">The dust that it costs to reach this star.</param>
/// <param name="DustBack">The dust for dismantling a ring with this number of stars.</param>
public sealed record RingCostDetailCsv(int RingStar, int Cost, int DustBack)
{
    public static RingCostDetailCsv Read(TableRow row) => new(row.Level("star", first: 0), row["cost"].Int, row["dust_back"].Int);
}
