namespace Effect;

/// <summary>A fighter with timed effects. <see cref="TimedEffect"/> tells it when they begin, repeat and end.</summary>
public interface IEffectOwner
{
    /// <summary>Called when an effect on a stat begins or ends.</summary>
    void OnStatEffect(EffectData effect, bool isActive);

    /// <summary>Called when an effect on the walking speed begins or ends.</summary>
    void OnMoveSpeedEffect(EffectData effect, bool isActive);

    /// <summary>Called when an effect on the attack range begins or ends.</summary>
    void OnAttackRangeEffect(EffectData effect, bool isActive);

    /// <summary>Heals by a share of the full health.</summary>
    void RegenHealthByPercent(float regenPercent);
}
