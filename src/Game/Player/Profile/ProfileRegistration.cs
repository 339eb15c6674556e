using Authentication;

namespace PlayerData;

public static partial class PlayerService
{
    public static PlayerAuthService PlayerAuthService => Get<PlayerAuthService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerAuthCollection> AuthCollection { get; } = new("player_auth");
}
