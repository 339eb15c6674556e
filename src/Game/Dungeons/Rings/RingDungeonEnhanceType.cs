namespace Gameplay.Dungeon;

/// <summary>Whether the effect of a card in the ring dungeon is for the hero or for the ring.</summary>
public enum RingDungeonEnhanceType
{
    /// <summary>The effect is for the hero, until the run is over.</summary>
    enhance_hero = 0,

    /// <summary>The effect is for the ring, permanently.</summary>
    enhance_reward = 1,
}
