namespace IdleReward.Message;

/// <summary>Idle rewards were claimed. Published after saving, before additional ones are offered.</summary>
public readonly record struct IdleRewardObtain;
