namespace WorldLand;

/// <summary>What a land and a hero are good at; a match earns more.</summary>
public enum WorldLandClass
{
    guardian = 0,
    scout = 1,
    adventurer = 2,
}
