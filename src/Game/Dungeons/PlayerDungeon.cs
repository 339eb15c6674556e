using Ads;

namespace Gameplay.Dungeon;

/// <summary>How far the player has come in one dungeon.</summary>
public sealed class PlayerDungeon : ISaved
{
    public GameplayMode DungeonMode { get; set; }

    /// <summary>
    /// The lowest level that is not beaten yet; in the trait dungeon the highest that its boss was brought to. 0 before the
    /// first time.
    /// </summary>
    public int Level { get; set; }

    /// <summary>The ads that gave a key today, or a run in place of one.</summary>
    public DailyAds Ads { get; } = new("watch_ad_number");

    public void Describe(SavedFields fields)
    {
        DungeonMode = fields.Value("dungeon_mode", DungeonMode);
        Level = fields.Value("level", Level);
        Ads.Describe(fields);
    }
}
