using System.Globalization;

namespace Tracking;

/// <summary>Reports which packs were shown to the player.</summary>
public static class FirebaseProductShowTracker
{
    /// <param name="productId">The pack.</param>
    /// <param name="positionType">Where it was shown.</param>
    /// <param name="timeLeft">Seconds until its sale ends. Only reported if positive.</param>
    public static void LogProductShow(string productId, ProductShowPositionType positionType, double timeLeft) =>
        FirebaseEvent.Log(FirebaseEventName.PRODUCT_SHOW, () =>
        [
            new(FirebaseParam.PRODUCT_ID, productId),
            new(FirebaseParam.POSITION, positionType.ToString()),
            new(FirebaseParam.TIME_LEFT, timeLeft > 0 ? timeLeft.ToString(CultureInfo.InvariantCulture) : null),
        ]);

    public static void LogProductShow(string productId, ProductShowPositionType positionType, DateTime endTime) =>
        LogProductShow(productId, positionType, (endTime - TimeService.CurrentTime).TotalSeconds);
}
