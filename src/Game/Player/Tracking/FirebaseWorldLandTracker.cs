using Platform;

namespace Tracking;

/// <summary>Reports what players do with their world lands.</summary>
public static class FirebaseWorldLandTracker
{
    /// <param name="actionType">What was done.</param>
    /// <param name="landId">The land.</param>
    /// <param name="heroId">The hero who works there from now on; not reported for <see cref="LandActionType.level_up"/>.</param>
    public static void LogLandChange(LandActionType actionType, int landId, int heroId) =>
        FirebaseEvent.Log(FirebaseEventName.LAND_CHANGE, () =>
        [
            new(FirebaseParam.ACTION_TYPE, actionType.ToString()),
            new(FirebaseParam.LAND_ID, landId),
            actionType == LandActionType.equip_hero
                ? new EventParameter(FirebaseParam.HERO_ID, heroId)
                : new EventParameter(FirebaseParam.HERO_ID, null),
        ]);

    public static void LogLandWorld(int level) =>
        FirebaseEvent.Log(FirebaseEventName.LAND_WORLD, () => [new(FirebaseParam.LEVEL, level)]);
}
