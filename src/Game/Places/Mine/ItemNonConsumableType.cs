namespace Miner;

/// <summary>Tools of the mine.</summary>
public enum ItemNonConsumableType
{
    hook = 1,
    clock = 2,
    power_bottle = 3,
    scope = 4,
    grinder = 5,
    mold = 6,
    polisher = 7,
    medal = 8,
    key = 9,
}
