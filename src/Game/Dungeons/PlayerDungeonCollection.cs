namespace Gameplay.Dungeon;

/// <summary>The saved progress in all dungeons.</summary>
public sealed class PlayerDungeonCollection : BasePlayerComponent
{
    /// <summary>The midnight of the last day for which the player got keys. New players get some at once.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    public Dictionary<GameplayMode, PlayerDungeon> DungeonModes { get; } = [];

    /// <summary>The run through the ring dungeon that is not over yet, or null.</summary>
    public PlayerDungeonRing? DungeonRingDetail { get; set; }

    /// <summary>The supporting heroes that were last selected for the ring dungeon.</summary>
    public List<int> HeroSelectedIds { get; } = [];

    public PlayerDungeon GetDungeon(GameplayMode mode)
    {
        if (!DungeonModes.TryGetValue(mode, out var dungeon))
        {
            DungeonModes[mode] = dungeon = new PlayerDungeon { DungeonMode = mode };
        }

        return dungeon;
    }

    public int GetDungeonLevel(GameplayMode mode) => Math.Max(GetDungeon(mode).Level, 1);

    /// <summary>Records that a level was beaten. Returns whether that unlocks the next one.</summary>
    public bool OnDungeonWin(GameplayMode mode, int level)
    {
        if (level != GetDungeonLevel(mode))
        {
            return false;
        }

        GetDungeon(mode).Level = level + 1;
        return true;
    }

    /// <summary>Records the level that the boss of the trait dungeon has reached. The highest one is kept.</summary>
    public void OnDungeonTraitWin(int levelReach)
    {
        var dungeon = GetDungeon(GameplayMode.trait_dungeon);
        dungeon.Level = Math.Max(dungeon.Level, levelReach);
    }

    protected override void Describe(SavedFields fields)
    {
        TimeRefresh.Describe(fields);
        fields.Items("dungeon_mode", DungeonModes, static dungeon => dungeon.DungeonMode);
        DungeonRingDetail = fields.Item("dungeon_ring_detail", DungeonRingDetail);
        fields.Values("dungeon_ring_hero_selected", HeroSelectedIds);
    }
}
