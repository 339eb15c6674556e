namespace Effect;

/// <summary>
/// The source of a timed effect, such as a skill or relic. Equal effects from different givers run side by side; from
/// the same giver, the new one replaces the old.
/// </summary>
/// <param name="Type">The kind of giver.</param>
/// <param name="Id">Its id within that kind.</param>
public readonly record struct EffectGiver(EffectGiverType Type, int Id);
