namespace UI;

/// <summary>The features that the expedition sheet of the main menu leads to.</summary>
public enum ExpeditionType
{
    tower = 0,
    alchemy = 1,
    mine = 2,
    world_land = 3,
    zodiac = 4,
    artifact = 5,
}
