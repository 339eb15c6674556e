using WorldLand;

namespace PlayerData;

public static partial class PlayerService
{
    public static WorldLandService WorldLandService => Get<WorldLandService>();
}
