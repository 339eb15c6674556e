using Effect;

namespace Research.Message;

/// <summary>A research has begun. Published once paid and saved, with its clock running.</summary>
public readonly record struct ResearchBuffStartLearn;

/// <summary>
/// A research is finished, in time or for gems. Published right before the lasting bonuses are summed.
/// </summary>
public readonly record struct ResearchBuffLearned(EffectType EffectType);
