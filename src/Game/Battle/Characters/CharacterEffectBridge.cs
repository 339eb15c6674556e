using Effect;

namespace Character;

/// <summary>The timed effects on a fighter. Each giver has at most one of a type with the same target id.</summary>
public sealed class CharacterEffectBridge : CharacterPart, IEffectOwner
{
    private readonly List<Held> effects = [];

    /// <summary>Begins an effect, or restarts the same one from the same giver. Ignored for dead fighters.</summary>
    public void ActiveEffect(EffectData data, EffectGiver giver)
    {
        if (!CharacterBridge.CharacterStatsBridge.IsDead())
        {
            GetOrAdd(data, giver).EnterStatus(data);
        }
    }

    /// <summary>Begins all bonuses that were won in a dungeon run. Each counts, even if it was won twice.</summary>
    public void AddEffects(IReadOnlyList<EffectData> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            ActiveEffect(list[i], new EffectGiver(EffectGiverType.run, i));
        }
    }

    /// <summary>Replaces the lasting bonuses that heal at intervals. Running ones keep their interval.</summary>
    public void SetLastingHealing(IReadOnlyList<EffectData> healings)
    {
        for (var i = 0; i < healings.Count; i++)
        {
            GetOrAdd(healings[i], new EffectGiver(EffectGiverType.lasting, i)).SetHealing(healings[i]);
        }

        foreach (var (effect, giver) in effects)
        {
            if (giver.Type == EffectGiverType.lasting && giver.Id >= healings.Count)
            {
                effect.ExitStatus();
            }
        }
    }

    public bool IsActive(EffectType type, EffectGiver giver) =>
        effects.Exists(held => held.Giver == giver && held.Effect is { StatusExited: false } one && one.EffectData.EffectType == type);

    /// <summary>Ends all effects of a giver early.</summary>
    public void RemoveEffects(EffectGiver giver)
    {
        for (var i = 0; i < effects.Count; i++)
        {
            if (effects[i].Giver == giver)
            {
                effects[i].Effect.ExitStatus();
            }
        }
    }

    public void RemoveAllEffect()
    {
        for (var i = 0; i < effects.Count; i++)
        {
            effects[i].Effect.ExitStatus();
        }

        effects.Clear();
    }

    /// <summary>Advances the time of all effects.</summary>
    public void Step(float dt)
    {
        // An index, as effects can begin and end others while this runs.
        for (var i = 0; i < effects.Count; i++)
        {
            effects[i].Effect.OnUpdate(dt);
        }

        effects.RemoveAll(static held => held.Effect.StatusExited);
    }

    void IEffectOwner.OnStatEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStatsBridge.OnStatEffect(effect, isActive);

    void IEffectOwner.OnMoveSpeedEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStateController.OnMoveSpeedEffect(effect, isActive);

    void IEffectOwner.OnAttackRangeEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterBehaviour.OnAttackRangeEffect(effect, isActive);

    void IEffectOwner.RegenHealthByPercent(float regenPercent) =>
        CharacterBridge.CharacterStatsBridge.RegenHealthByPercent(regenPercent);

    // Returns the running effect that this one continues or replaces, or a new one.
    private TimedEffect GetOrAdd(EffectData data, EffectGiver giver)
    {
        foreach (var (effect, from) in effects)
        {
            if (from == giver && effect.EffectData.EffectType == data.EffectType &&
                effect.EffectData.EffectTargetId == data.EffectTargetId)
            {
                return effect;
            }
        }

        var made = new TimedEffect(this);
        effects.Add(new Held(made, giver));
        return made;
    }

    private readonly record struct Held(TimedEffect Effect, EffectGiver Giver);
}
