using Effect;

namespace Character;

/// <summary>
/// The timed effects on a fighter. If the same giver, such as a skill or relic, gives the same effect twice, the second
/// one replaces the first.
/// </summary>
public sealed class CharacterEffectBridge : CharacterPart, IEffectOwner
{
    private readonly List<ActiveEffectEntry> effects = [];

    /// <summary>
    /// Begins an effect, or restarts it if the same giver, such as a skill, has given it before. Ignored for dead
    /// fighters.
    /// </summary>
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

    /// <summary>Replaces the lasting bonuses that heal at intervals, without restarting the current interval.</summary>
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
        effects.Exists(entry => entry.Giver == giver && !entry.Effect.StatusExited && entry.Effect.EffectData.EffectType == type);

    /// <summary>Ends all effects of a giver, such as a skill, before their time is over.</summary>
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
        // A loop with an index, as effects can begin and end other effects while this runs.
        for (var i = 0; i < effects.Count; i++)
        {
            effects[i].Effect.OnUpdate(dt);
        }

        effects.RemoveAll(static entry => entry.Effect.StatusExited);
    }

    void IEffectOwner.OnStatEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStatsBridge.OnStatEffect(effect, isActive);

    void IEffectOwner.OnMoveSpeedEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterStateController.OnMoveSpeedEffect(effect, isActive);

    void IEffectOwner.OnAttackRangeEffect(EffectData effect, bool isActive) =>
        CharacterBridge.CharacterBehaviour.OnAttackRangeEffect(effect, isActive);

    void IEffectOwner.RegenHealthByPercent(float regenPercent) =>
        CharacterBridge.CharacterStatsBridge.RegenHealthByPercent(regenPercent);

    // Returns the running effect that the given one continues or replaces, or a new one.
    private TimedEffect GetOrAdd(EffectData data, EffectGiver giver)
    {
        foreach (var (effect, existingGiver) in effects)
        {
            if (existingGiver == giver && effect.EffectData.EffectType == data.EffectType &&
                effect.EffectData.EffectTargetId == data.EffectTargetId)
            {
                return effect;
            }
        }

        var newEffect = new TimedEffect(this);
        effects.Add(new ActiveEffectEntry(newEffect, giver));
        return newEffect;
    }

    private readonly record struct ActiveEffectEntry(TimedEffect Effect, EffectGiver Giver);
}
