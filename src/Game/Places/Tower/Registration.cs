using MiniGame;

namespace PlayerData;

public static partial class PlayerService
{
    public static MiniGameService MiniGameService => Get<MiniGameService>();
}
