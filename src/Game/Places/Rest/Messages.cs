namespace IdleReward.Message;

/// <summary>The pay for resting was taken. Published once granted and saved, before more is offered.</summary>
public readonly record struct IdleRewardObtain;
