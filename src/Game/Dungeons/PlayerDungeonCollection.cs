namespace Gameplay.Dungeon;

/// <summary>How far the player has come in each dungeon.</summary>
public sealed class PlayerDungeonCollection : BasePlayerComponent
{
    /// <summary>The midnight of the day for which there were keys. A new player gets the first ones at once.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeConstant.TimeBase);

    public Dictionary<GameplayMode, PlayerDungeon> DungeonModes { get; } = [];

    /// <summary>The run through the ring dungeon that is not over yet, or none.</summary>
    public PlayerDungeonRing? DungeonRingDetail { get; set; }

    /// <summary>The heroes that were chosen last to lend a hand in the ring dungeon.</summary>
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

    /// <summary>A level was beaten. True if that opens the next one.</summary>
    public bool OnDungeonWin(GameplayMode mode, int level)
    {
        if (level != GetDungeonLevel(mode))
        {
            return false;
        }

        GetDungeon(mode).Level = level + 1;
        return true;
    }

    /// <summary>The boss of the trait dungeon was brought to a level; the highest one counts.</summary>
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
