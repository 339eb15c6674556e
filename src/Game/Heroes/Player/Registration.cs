/*
 * Makes the hero and stats services reachable as static properties through Get.
 */
using Player;

namespace PlayerData;

public static partial class PlayerService
{
    public static HeroService HeroService => Get<HeroService>();

    public static PlayerStatsService PlayerStatsService => Get<PlayerStatsService>();
}
