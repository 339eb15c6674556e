namespace BattlePass;

/// <summary>What can be done with one reward of one level.</summary>
public enum BattlePassRewardState
{
    /// <summary>It lies on the premium track, which is not the player's.</summary>
    locked = 0,

    /// <summary>The level is still to come.</summary>
    not_claimable = 1,
    claimable = 2,
    claimed = 3,
}
