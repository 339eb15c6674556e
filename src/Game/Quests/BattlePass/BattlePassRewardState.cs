namespace BattlePass;

/// <summary>Whether the player can claim one reward of one level.</summary>
public enum BattlePassRewardState
{
    /// <summary>The reward is on the premium track, which the player has not bought.</summary>
    locked = 0,

    /// <summary>The player has not reached the level yet.</summary>
    not_claimable = 1,
    claimable = 2,
    claimed = 3,
}
