using Money;
using PlayerData;

namespace Resource;

/// <summary>Grants rewards of every kind.</summary>
public static class ResourceService
{
    /// <summary>How much of something the player has, as it is reported.</summary>
    public static double GetRemainValue(ResourceType type, int resourceId) => type == ResourceType.money
        ? PlayerService.MoneyService.GetMoney((MoneyType)resourceId).GetValueInDouble()
        : 0;
}
