namespace Gacha;

/// <summary>What can be summoned.</summary>
public enum GachaType
{
    gear = 0,
    skill = 1,
    pet = 2,
}
