namespace Gameplay.Dungeon;

/// <summary>Whom a card of the ring dungeon makes stronger.</summary>
public enum RingDungeonEnhanceType
{
    /// <summary>The hero, until the run is over.</summary>
    enhance_hero = 0,

    /// <summary>The ring, for good.</summary>
    enhance_reward = 1,
}
