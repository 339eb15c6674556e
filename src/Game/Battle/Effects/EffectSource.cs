namespace Effect;

/// <summary>A feature that gives lasting bonuses.</summary>
/// <remarks>
/// When its bonuses change, the feature recalculates them, saves, and publishes <see cref="ReloadEffectMessage"/>.
/// Pets, gear and skills have messages of their own, which the hero's stats listen to.
/// </remarks>
/// <param name="Group">The group in which the bonuses are summed.</param>
/// <param name="Effects">Returns the bonuses that the feature gives now.</param>
public sealed record EffectSource(EffectGroup Group, Func<IEnumerable<EffectData>> Effects);
