using Effect;

namespace Treasures;

/// <summary>Casts a skill at a fixed interval. If no skill can begin at that moment, it waits until one can.</summary>
internal sealed class CastSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private float cooldown;

    public override void Step(float dt)
    {
        cooldown = Math.Max(0, cooldown - dt);
        if (cooldown == 0 && PickSkill() is { } skill)
        {
            cooldown = SkillValue;
            skill.EnterStatus();
        }
    }

    protected override void OnActivated() => cooldown = SkillValue;
}
