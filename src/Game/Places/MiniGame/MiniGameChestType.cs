namespace MiniGame;

/// <summary>The chests of the tower.</summary>
public enum MiniGameChestType
{
    wooden = 0,
    silver = 1,
    golden = 2,
}
