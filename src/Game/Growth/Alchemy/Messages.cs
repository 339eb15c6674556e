using Effect;

namespace Research.Message;

/// <summary>A research has begun. Published after its price is paid.</summary>
public readonly record struct ResearchBuffStartLearn;

/// <summary>
/// A research is finished: its time is over, or the player has paid gems. Published right before all bonuses are summed
/// again.
/// </summary>
public readonly record struct ResearchBuffLearned(EffectType EffectType);
