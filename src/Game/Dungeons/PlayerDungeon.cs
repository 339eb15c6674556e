using Ads;

namespace Gameplay.Dungeon;

/// <summary>The saved progress in one dungeon.</summary>
public sealed class PlayerDungeon : ISaved
{
    public GameplayMode DungeonMode { get; set; }

    /// <summary>
    /// The lowest level that is not beaten yet. For the trait dungeon, the highest level that its boss has reached. 0
    /// at first.
    /// </summary>
    public int Level { get; set; }

    /// <summary>The ads of today, each of which has given a key or paid for a sweep, a run without a fight.</summary>
    public DailyAds Ads { get; } = new("watch_ad_number");

    public void Describe(SavedFields fields)
    {
        DungeonMode = fields.Value("dungeon_mode", DungeonMode);
        Level = fields.Value("level", Level);
        Ads.Describe(fields);
    }
}
