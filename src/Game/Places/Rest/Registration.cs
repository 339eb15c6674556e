/*
 * Makes the idle reward service and its saved collection available through the shared player
 * classes.
 */
using IdleReward;

namespace PlayerData;

public static partial class PlayerService
{
    public static IdleRewardService IdleRewardService => Get<IdleRewardService>();
}

public sealed partial class PlayerSaveLoadService
{
    public SaveLoadService<PlayerIdleRewardCollection> IdleRewardCollection { get; } = new("player_idle_reward");
}
