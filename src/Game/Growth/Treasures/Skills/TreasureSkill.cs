using Character;
using Effect;
using Gameplay.Mode;
using Skill;

namespace Treasures;

/// <summary>The skill of a treasure that is worn. One with lasting bonuses does nothing else.</summary>
internal class TreasureSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giverType)
{
    private readonly EffectGiver giver = new(giverType, treasure.Id);

    // One, or all of a rarity.
    private IReadOnlyList<int>? casts;

    public TreasureCsv Treasure => treasure;

    public bool IsAwake
    {
        get;
        set
        {
            field = value;
            if (value)
            {
                Wake();
            }
            else
            {
                Sleep();
            }
        }
    }

    /// <summary>What it changes or casts at its present level.</summary>
    public IEnumerable<EffectData> Effects => treasure.GetSkillEffects(items.GetLevel(treasure.Id));

    /// <summary>The seconds or the share that it asks for at its present level.</summary>
    protected float Value => treasure.GetSkillValue(items.GetLevel(treasure.Id));

    /// <summary>The hero of the present mode, if it stands. It is another one in every stage.</summary>
    protected static CharacterBridge? Hero =>
        ManagerModeBase.Instance?.Player is { IsEnabled: true } hero && !hero.CharacterStatsBridge.IsDead() ? hero : null;

    /// <summary>Lets time pass while it is awake.</summary>
    public virtual void Step(float dt)
    {
    }

    /// <summary>A wave begins, in whatever mode.</summary>
    public virtual void BeginWave()
    {
    }

    protected virtual void Wake()
    {
    }

    protected virtual void Sleep()
    {
    }

    /// <summary>A skill that can begin now, or none.</summary>
    protected SkillBase? TakeSkill()
    {
        casts ??= TreasurePhrase.OfTarget(treasure.Effects[0].Effect).Ids;
        return Singleton.Of<SkillCaster>().Take(casts.Count == 1 ? casts[0] : casts[Game.Current.Random.Next(casts.Count)]);
    }

    /// <summary>Lets its effects begin on the hero, or begin anew.</summary>
    protected void Give()
    {
        if (Hero?.CharacterEffectBridge is { } hero)
        {
            foreach (var effect in Effects)
            {
                hero.ActiveEffect(effect, giver);
            }
        }
    }

    /// <summary>Lets its effects begin on a hero who does not have them.</summary>
    protected void Keep()
    {
        if (Hero?.CharacterEffectBridge.IsActive(treasure.Effects[0].Effect.EffectType, giver) == false)
        {
            Give();
        }
    }

    protected void TakeBack() => Hero?.CharacterEffectBridge.RemoveEffects(giver);
}
