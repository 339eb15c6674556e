using Effect;

namespace Treasures;

/// <summary>Casts a skill once in each wave, as soon as it can begin.</summary>
internal sealed class CastInWaveSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private bool isCastDue;

    public override void Step(float dt)
    {
        if (isCastDue && PickSkill() is { } skill)
        {
            isCastDue = false;
            skill.EnterStatus();
        }
    }

    public override void BeginWave() => isCastDue = true;

    protected override void OnActivated() => isCastDue = true;
}
