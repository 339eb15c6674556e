namespace Ring;

/// <summary>A star of a ring.</summary>
/// <param name="RingStar">Which one; 0 for a ring without.</param>
/// <param name="Cost">The dust that it takes to reach it.</param>
/// <param name="DustBack">The dust that a ring with it becomes.</param>
public sealed record RingCostDetailCsv(int RingStar, int Cost, int DustBack)
{
    public static RingCostDetailCsv Read(TableRow row) => new(row.Level("star", first: 0), row["cost"].Int, row["dust_back"].Int);
}
