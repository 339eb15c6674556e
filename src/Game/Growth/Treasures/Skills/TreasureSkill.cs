using Character;
using Effect;
using Gameplay.Mode;
using Skill;

namespace Treasures;

/// <summary>
/// The skill of an equipped treasure. Passive skills, which only have bonuses, use this class itself.
/// </summary>
internal class TreasureSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giverType)
{
    private readonly EffectGiver giver = new(giverType, treasure.Id);

    // The ids of the skills that it may cast: one, or all of a rarity.
    private IReadOnlyList<int>? castableSkillIds;

    public TreasureCsv Treasure => treasure;

    public bool IsActive
    {
        get;
        set
        {
            field = value;
            if (value)
            {
                OnActivated();
            }
            else
            {
                OnDeactivated();
            }
        }
    }

    /// <summary>The effects of the skill at the treasure's present level.</summary>
    public IEnumerable<EffectData> Effects => treasure.GetSkillEffects(items.GetLevel(treasure.Id));

    /// <summary>The skill's parameter at the present level: seconds, or a share of health, by its type.</summary>
    protected float SkillValue => treasure.GetSkillValue(items.GetLevel(treasure.Id));

    /// <summary>The living hero of the present game mode, or null. The object is often replaced during a mode.</summary>
    protected static CharacterBridge? Hero =>
        ManagerModeBase.Instance?.Player is { IsEnabled: true } hero && !hero.CharacterStatsBridge.IsDead() ? hero : null;

    /// <summary>Called with the seconds that have passed while the skill is active.</summary>
    public virtual void Step(float dt)
    {
    }

    /// <summary>Called when a wave begins in any game mode, and after a mode has opened.</summary>
    public virtual void BeginWave()
    {
    }

    protected virtual void OnActivated()
    {
    }

    protected virtual void OnDeactivated()
    {
    }

    /// <summary>Spawns one of its skills to cast, chosen at random. Returns null if that one can't be cast now.</summary>
    protected SkillBase? PickSkill()
    {
        castableSkillIds ??= TreasureLink.OfTarget(treasure.Effects[0].Effect).Ids;
        return Singleton.Of<SkillCaster>().TrySpawn(castableSkillIds.Count == 1
            ? castableSkillIds[0]
            : castableSkillIds[Game.Current.Random.Next(castableSkillIds.Count)]);
    }

    /// <summary>Applies the effects to the hero. If they are active already, their time starts again.</summary>
    protected void ApplyEffects()
    {
        if (Hero?.CharacterEffectBridge is { } hero)
        {
            foreach (var effect in Effects)
            {
                hero.ActiveEffect(effect, giver);
            }
        }
    }

    /// <summary>Applies the effects to the hero unless they are still active.</summary>
    protected void ApplyMissingEffects()
    {
        if (Hero?.CharacterEffectBridge.IsActive(treasure.Effects[0].Effect.EffectType, giver) == false)
        {
            ApplyEffects();
        }
    }

    protected void RemoveEffects() => Hero?.CharacterEffectBridge.RemoveEffects(giver);
}
