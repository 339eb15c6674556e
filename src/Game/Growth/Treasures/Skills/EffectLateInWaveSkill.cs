using Effect;

namespace Treasures;

/// <summary>Gives the hero its effects from a number of seconds after the beginning of each wave to its end.</summary>
internal sealed class EffectLateInWaveSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private float rest;

    public override void Step(float dt)
    {
        rest = Math.Max(0, rest - dt);
        if (rest == 0)
        {
            Keep();
        }
    }

    public override void BeginWave()
    {
        TakeBack();
        rest = Value;
    }

    protected override void Wake() => BeginWave();

    protected override void Sleep() => TakeBack();
}
