namespace MiniGame;

/// <summary>The kinds of chest that the mini game gives as rewards.</summary>
public enum MiniGameChestType
{
    wooden = 0,
    silver = 1,
    golden = 2,
}
