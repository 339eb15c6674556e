using Effect;

namespace Treasures;

/// <summary>Casts a skill at a fixed interval. If none can begin then, waits until one can.</summary>
internal sealed class CastSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private float rest;

    public override void Step(float dt)
    {
        rest = Math.Max(0, rest - dt);
        if (rest == 0 && TakeSkill() is { } skill)
        {
            rest = Value;
            skill.EnterStatus();
        }
    }

    protected override void Wake() => rest = Value;
}
