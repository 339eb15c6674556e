using System.Globalization;
using Platform;

namespace Tracking;

/// <summary>Reports new levels of heroes and boosters.</summary>
public static class FirebaseUpgradePowerTracker
{
    public static void LogUpgradeHero(int heroId, int newLevel) =>
        FirebaseEvent.Log(FirebaseEventName.UPGRADE_POWER, () => GetParameters("HERO", heroId, newLevel));

    /// <summary>The only event that is sent even if cheats are on.</summary>
    public static void LogUpgradeBooster(int boosterId, int newLevel) =>
        FirebaseEvent.LogAlways(FirebaseEventName.UPGRADE_POWER, () => GetParameters("BOOSTER", boosterId, newLevel));

    private static EventParameter[] GetParameters(string type, int id, int level) =>
    [
        new(FirebaseParam.POWER_TYPE, type),
        new(FirebaseParam.POWER_ID, id.ToString(CultureInfo.InvariantCulture)),
        new(FirebaseParam.POWER_LEVEL, level),
    ];
}
