namespace Character;

/// <summary>One hit on its way from an attacker to a target.</summary>
/// <param name="DamageStat">What it takes from the target's health.</param>
/// <param name="IsCritical">Whether it was a lucky one.</param>
/// <param name="SourceDamage">Who deals it.</param>
/// <param name="SpecificTarget">The only one whom it can hit; none for whoever of the other side is in its way.</param>
/// <param name="OnDealDamageAction">Called with the hit when it has landed.</param>
public readonly record struct DamageTransfer(
    BigNumber DamageStat, bool IsCritical, CharacterBridge SourceDamage, CharacterBridge? SpecificTarget = null,
    Action<DamageTransfer>? OnDealDamageAction = null)
{
    // A fighter that has left and come back is another one.
    private readonly int targetId = SpecificTarget?.InstanceId ?? 0;

    /// <summary>Whether it is a blow of the hero's own weapon: those are what players look at.</summary>
    public bool IsBlow { get; init; }

    /// <summary>Whether it was meant for one who is no longer there.</summary>
    public bool HasLostTarget => SpecificTarget is not null && !IsFor(SpecificTarget);

    /// <summary>Whether it was meant for this one, in this life.</summary>
    public bool IsFor(CharacterBridge target) =>
        SpecificTarget == target && targetId == target.InstanceId && target.IsEnabled;
}
