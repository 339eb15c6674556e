namespace UI;

/// <summary>The places of the expedition.</summary>
public enum ExpeditionType
{
    tower = 0,
    alchemy = 1,
    mine = 2,
    world_land = 3,
    zodiac = 4,
    artifact = 5,
}
