using Effect;

namespace Treasures;

/// <summary>Casts a skill once in each wave, as soon as it can begin.</summary>
internal sealed class CastInWaveSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private bool isDue;

    public override void Step(float dt)
    {
        if (isDue && PickSkill() is { } skill)
        {
            isDue = false;
            skill.EnterStatus();
        }
    }

    public override void BeginWave() => isDue = true;

    protected override void OnActivated() => isDue = true;
}
