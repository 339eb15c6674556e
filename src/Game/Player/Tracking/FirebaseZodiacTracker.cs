using Platform;

namespace Tracking;

/// <summary>Reports what players do with the stars of the zodiac.</summary>
public static class FirebaseZodiacTracker
{
    /// <param name="actionType">What was done.</param>
    /// <param name="starId">The star that was equipped; not reported for <see cref="ZodiacActionType.level_up"/>.</param>
    public static void LogZodiacChange(ZodiacActionType actionType, int starId) =>
        FirebaseEvent.Log(FirebaseEventName.ZODIAC_CHANGE, () =>
        [
            new(FirebaseParam.ACTION_TYPE, actionType.ToString()),
            actionType == ZodiacActionType.equip
                ? new EventParameter(FirebaseParam.STAR_ID, starId)
                : new EventParameter(FirebaseParam.STAR_ID, null),
        ]);
}
