namespace Effect;

/// <summary>One bonus: what it changes, by how much, for whom and for how long.</summary>
/// <param name="EffectType">What it changes.</param>
/// <param name="EffectValue">By how much; a share for the kinds that multiply.</param>
/// <param name="EffectCalculation">How it combines with others.</param>
/// <param name="EffectTarget">For whom.</param>
/// <param name="EffectDuration">Seconds, or -1 for a bonus that lasts.</param>
/// <param name="EffectInterval">Seconds after which it works again, or 0.</param>
/// <param name="EffectTargetId">Which stat, skill or family of pets it is about, as its type asks.</param>
public readonly record struct EffectData(
    EffectType EffectType, float EffectValue, CalculationType EffectCalculation, EffectTarget EffectTarget,
    float EffectDuration = -1, float EffectInterval = 0, int EffectTargetId = 0);
