using FirebaseBackend;
using Platform;

namespace Authentication;

public static class PlayerAuthHelper
{
    /// <summary>The profile of a new player, named after their account or the moment.</summary>
    public static PlayerAuthCollection CreateNewPlayerAuth()
    {
        var user = Singleton.Of<FirebaseService>().GetFirebaseUser();
        return new PlayerAuthCollection
        {
            PlayerId = user?.UserId ?? "",
            PlayerName = user is { DisplayName.Length: > 0 }
                ? user.DisplayName
                : $"Player_{TimeService.CurrentTime.TimeInSeconds()}",
            Email = user?.Email ?? "",
            DeviceId = PlatformServices.Current.DeviceId,
            DeviceModel = PlatformServices.Current.DeviceModel,
        };
    }
}
