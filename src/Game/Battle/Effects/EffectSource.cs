namespace Effect;

/// <summary>A feature that gives lasting bonuses. <see cref="EffectService"/> explains how they take effect.</summary>
/// <remarks>
/// When its bonuses change, the feature recalculates them and publishes <see cref="ReloadEffectMessage"/>. Pets, gear
/// and skills publish messages of their own instead, to which <see cref="Player.PlayerStatsService"/> subscribes.
/// </remarks>
/// <param name="Group">The group in which the bonuses are summed.</param>
/// <param name="Effects">Returns the bonuses that the feature gives now.</param>
public sealed record EffectSource(EffectGroup Group, Func<IEnumerable<EffectData>> Effects);
