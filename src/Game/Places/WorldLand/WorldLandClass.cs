namespace WorldLand;

/// <summary>The class of a land or a hero. A land earns more soul with a hero of its own class.</summary>
public enum WorldLandClass
{
    guardian = 0,
    scout = 1,
    adventurer = 2,
}
