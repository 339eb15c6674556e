/*
 * Makes the profile's service available through PlayerService, and its saved data through
 * PlayerSaveLoadService under the name player_auth.
 */
using Authentication;

namespace PlayerData;

public static partial class PlayerService
{
    public static PlayerAuthService PlayerAuthService => Get<PlayerAuthService>();
}

public sealed partial class PlayerSaveLoadService
{
    internal const string ProfileName = "player_auth";

    public SaveLoadService<PlayerAuthCollection> AuthCollection { get; } = new(ProfileName);
}
