using Effect;

namespace Treasures;

/// <summary>Gives the hero its effects some seconds after each wave has begun, until the next one begins.</summary>
internal sealed class EffectLateInWaveSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private float remainingDelay;

    public override void Step(float dt)
    {
        remainingDelay = Math.Max(0, remainingDelay - dt);
        if (remainingDelay == 0)
        {
            ApplyMissingEffects();
        }
    }

    public override void BeginWave()
    {
        RemoveEffects();
        remainingDelay = SkillValue;
    }

    protected override void OnActivated() => BeginWave();

    protected override void OnDeactivated() => RemoveEffects();
}
