using Effect;

namespace Character;

/// <summary>The timed effects on a fighter: from each giver one of a kind on the same thing.</summary>
public sealed class CharacterEffectBridge : CharacterPart, IEffectOwner
{
    private readonly List<Held> effects = [];

    /// <summary>Begins an effect; the same one from the same giver begins anew. The dead get none.</summary>
    public void ActiveEffect(EffectData data, EffectGiver giver)
    {
        if (!CharacterBridge.CharacterStatsBridge.IsDead())
        {
            Take(data, giver).EnterStatus(data);
        }
    }

    /// <summary>Begins all that was won in a run. Each counts, also if it was won twice.</summary>
    public void AddEffects(IReadOnlyList<EffectData> list)
    {
        for (var i = 0; i < list.Count; i++)
        {
            ActiveEffect(list[i], new EffectGiver(EffectGiverType.run, i));
        }
    }

    /// <summary>Heals by these lasting bonuses from now on. What heals already keeps its beat.</summary>
    public void SetLastingHealing(IReadOnlyList<EffectData> healings)
    {
        for (var i = 0; i < healings.Count; i++)
        {
            Take(healings[i], new EffectGiver(EffectGiverType.lasting, i)).GoOn(healings[i]);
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

    /// <summary>Ends what a giver has given before its time.</summary>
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

    // The one that this effect continues or replaces, or a new one.
    private TimedEffect Take(EffectData data, EffectGiver giver)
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
