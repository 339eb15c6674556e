using Player;

namespace PlayerData;

public static partial class PlayerService
{
    public static PlayerStatsService PlayerStatsService => Get<PlayerStatsService>();
}
