namespace WorldLand;

/// <summary>A row of the table of world levels.</summary>
/// <param name="Level">The level.</param>
/// <param name="ExpRequire">The experience that it takes from the level before.</param>
/// <param name="Reward">The reward. For some levels, that is a new land.</param>
public sealed record WorldLevelDataCsv(int Level, int ExpRequire, ResourceItem Reward)
{
    public static WorldLevelDataCsv Read(TableRow row) =>
        new(row.Level("level"), row["exp"].Int, ResourceItem.Read(row["reward"]));
}
