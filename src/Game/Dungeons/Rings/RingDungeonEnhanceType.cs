namespace Gameplay.Dungeon;

/// <summary>What the effect of a card in the ring dungeon is for.</summary>
public enum RingDungeonEnhanceType
{
    /// <summary>The hero, until the run is over.</summary>
    enhance_hero = 0,

    /// <summary>The ring, for good.</summary>
    enhance_reward = 1,
}
