using System.Text.Json;

namespace Gameplay.Dungeon;

/// <summary>The data that is reported when a battle in a dungeon or the Angry Giant event ends.</summary>
public sealed class DungeonTrackingBattleEndMemo
{
    /// <summary>The selected level of the dungeon, or the level in the Angry Giant event.</summary>
    public int StageId { get; set; }

    /// <summary>How long the battle took, in seconds. Set when it ends.</summary>
    public double PlayTime { get; set; }

    /// <summary>The id of the hero with whom the battle began.</summary>
    public HashSet<int> HeroUsed { get; init; } = [];

    public int MaxWave { get; set; }

    /// <summary>When the battle began.</summary>
    public DateTime LastStartTime { get; set; }

    public string GetHeroUsed() => JsonSerializer.Serialize(HeroUsed);
}
