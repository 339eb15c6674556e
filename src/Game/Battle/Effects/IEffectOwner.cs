namespace Effect;

/// <summary>What timed effects change on the actor that carries them.</summary>
public interface IEffectOwner
{
    /// <summary>An effect on one of its stats begins, or ends.</summary>
    void OnStatEffect(EffectData effect, bool isActive);

    /// <summary>An effect on its walking speed begins, or ends.</summary>
    void OnMoveSpeedEffect(EffectData effect, bool isActive);

    /// <summary>An effect on its reach begins, or ends.</summary>
    void OnAttackRangeEffect(EffectData effect, bool isActive);

    /// <summary>Gives back a share of its full health.</summary>
    void RegenHealthByPercent(float regenPercent);
}
