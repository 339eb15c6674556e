namespace IdleReward.Message;

/// <summary>The player has claimed idle rewards. Published before additional ones are offered for an ad.</summary>
public readonly record struct IdleRewardObtain;
