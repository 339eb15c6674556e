namespace WorldLand;

/// <summary>A level of the world.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience that leads to it from the one before.</param>
/// <param name="Reward">What it pays; for some levels, that is a land.</param>
public sealed record WorldLevelDataCsv(int Level, int ExpRequire, ResourceItem Reward)
{
    public static WorldLevelDataCsv Read(TableRow row) =>
        new(row.Level("level"), row["exp"].Int, ResourceItem.Read(row["reward"]));
}
