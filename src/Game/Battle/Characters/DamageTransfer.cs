namespace Character;

/// <summary>One hit on its way from an attacker to a target.</summary>
/// <param name="DamageStat">The damage.</param>
/// <param name="IsCritical">Whether it is a critical hit.</param>
/// <param name="SourceDamage">The attacker.</param>
/// <param name="SpecificTarget">The only fighter that this can hit; null for any fighter of the other side.</param>
/// <param name="OnDealDamageAction">Called with the hit when it has landed, unless the target is immortal.</param>
public readonly record struct DamageTransfer(
    BigNumber DamageStat, bool IsCritical, CharacterBridge SourceDamage, CharacterBridge? SpecificTarget = null,
    Action<DamageTransfer>? OnDealDamageAction = null)
{
    // Fighters are pooled. The id shows whether the target was removed and spawned again in the meantime.
    private readonly int targetId = SpecificTarget?.InstanceId ?? 0;

    /// <summary>Whether this is a hit of the hero's normal attack. These are shown more prominently.</summary>
    public bool IsHeroAttack { get; init; }

    /// <summary>Whether the target has left the battle.</summary>
    public bool HasLostTarget => SpecificTarget is not null && !IsAimedAt(SpecificTarget);

    /// <summary>Whether this fighter is the target, and hasn't been removed since.</summary>
    public bool IsAimedAt(CharacterBridge target) =>
        SpecificTarget == target && targetId == target.InstanceId && target.IsEnabled;
}
