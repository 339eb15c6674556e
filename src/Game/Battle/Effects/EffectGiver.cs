namespace Effect;

/// <summary>Who gives a timed effect: effects of one kind from different givers work side by side.</summary>
/// <param name="Type">What it is.</param>
/// <param name="Id">Which one of these.</param>
public readonly record struct EffectGiver(EffectGiverType Type, int Id);
