using System.Text.Json;

namespace Gameplay.Dungeon;

/// <summary>The data that is reported when a dungeon battle ends.</summary>
public sealed class DungeonTrackingBattleEndMemo
{
    /// <summary>The level of the dungeon that was played.</summary>
    public int StageId { get; set; }

    /// <summary>Seconds of play counted so far.</summary>
    public double PlayTime { get; set; }

    /// <summary>The ids of the heroes that fought in the battle.</summary>
    public HashSet<int> HeroUsed { get; init; } = [];

    public int MaxWave { get; set; }

    /// <summary>The time until which <see cref="PlayTime"/> is counted.</summary>
    public DateTime LastStartTime { get; set; }

    public string GetHeroUsed() => JsonSerializer.Serialize(HeroUsed);
}
