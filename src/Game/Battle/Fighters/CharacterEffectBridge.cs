using Effect;

namespace Character;

/// <summary>The timed effects on a fighter: one of a kind from each source.</summary>
public sealed class CharacterEffectBridge : CharacterPart, IEffectOwner
{
    private readonly List<(EffectType Type, int Source, TimedEffect Effect)> effects = [];

    /// <summary>Begins an effect; one of its kind from the same source begins anew.</summary>
    /// <param name="data">What it does.</param>
    /// <param name="sourceId">Who gives it: the number of a fighter, a skill or a thing.</param>
    public void ActiveEffect(EffectData data, int sourceId)
    {
        if (Find(data.EffectType, sourceId) is not { } effect)
        {
            effects.Add((data.EffectType, sourceId, effect = new TimedEffect(this)));
        }

        effect.EnterStatus(data);
    }

    /// <summary>Begins several effects that come from the fighter itself.</summary>
    public void AddEffects(IEnumerable<EffectData> list)
    {
        foreach (var data in list)
        {
            ActiveEffect(data, CharacterBridge.InstanceId);
        }
    }

    public bool IsActive(EffectType type, int sourceId) => Find(type, sourceId) is { StatusExited: false };

    /// <summary>Ends an effect before its time.</summary>
    public void RemoveEffect(EffectType type, int sourceId) => Find(type, sourceId)?.ExitStatus();

    /// <summary>Ends the effects of a kind that come from some sources.</summary>
    public void RemoveEffects(EffectType type, Predicate<int> isSource)
    {
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].Type == type && isSource(effects[i].Source))
            {
                effects[i].Effect.ExitStatus();
            }
        }
    }

    /// <summary>Ends all of them.</summary>
    public void RemoveAllEffect()
    {
        for (var i = 0; i < effects.Count; i++)
        {
            effects[i].Effect.ExitStatus();
        }

        effects.Clear();
    }

    /// <summary>Lets time pass for them.</summary>
    public void Step(float dt)
    {
        // What they do may begin and end others.
        for (var i = 0; i < effects.Count; i++)
        {
            effects[i].Effect.OnUpdate(dt);
        }

        effects.RemoveAll(static effect => effect.Effect.StatusExited);
    }

    void IEffectOwner.OnStatEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStatsBridge.OnStatEffect(effect, isActive);

    void IEffectOwner.OnMoveSpeedEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStateController.OnMoveSpeedEffect(effect, isActive);

    void IEffectOwner.OnAttackRangeEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterBehaviour.OnAttackRangeEffect(effect, isActive);

    void IEffectOwner.RegenHealthByPercent(float regenPercent) =>
        CharacterBridge.CharacterStatsBridge.RegenHealthByPercent(regenPercent);

    private TimedEffect? Find(EffectType type, int source) =>
        effects.Find(effect => effect.Type == type && effect.Source == source).Effect;
}
