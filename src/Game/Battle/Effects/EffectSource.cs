namespace Effect;

/// <summary>A feature that gives lasting bonuses.</summary>
/// <remarks>
/// When they change, the feature works them out anew, saves, and publishes <see cref="ReloadEffectMessage"/>; pets, gear
/// and skills tell the hero's stats by their own messages.
/// </remarks>
/// <param name="Round">The round to which they belong.</param>
/// <param name="Effects">What it gives now.</param>
public sealed record EffectSource(EffectRound Round, Func<IEnumerable<EffectData>> Effects);
