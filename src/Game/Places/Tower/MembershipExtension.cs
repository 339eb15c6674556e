using Membership;

namespace MiniGame;

/// <summary>What members may do in the tower.</summary>
internal static class MembershipExtension
{
    private const int FirstFloor = 10;

    /// <summary>Whether members let their heroes climb alone from this floor on.</summary>
    public static bool IsUnlockInMiniGame(this MembershipService membership, int miniGameFloor) =>
        membership is not null && miniGameFloor >= FirstFloor;
}
