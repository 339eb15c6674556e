namespace Booster.Message;

/// <summary>
/// A tonic has begun to work or has worn off. Published by the booster service before the lasting bonuses are summed.
/// </summary>
public readonly record struct BoosterTriggerChange;

/// <summary>
/// A tonic was taken. Published right after <see cref="BoosterTriggerChange"/>; for each tonic that renews itself,
/// right after the ad it stands for was counted.
/// </summary>
public readonly record struct BoosterReceive;

/// <summary>
/// Enough ads were watched for the next VIP level. Published once its bonuses stand, right before the lasting bonuses
/// are summed.
/// </summary>
public readonly record struct BoosterVipLevelUp;
