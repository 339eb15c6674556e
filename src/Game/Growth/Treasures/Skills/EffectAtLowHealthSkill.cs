using Effect;

namespace Treasures;

/// <summary>Gives the hero its effects once in each wave, when so small a share of its health is left.</summary>
internal sealed class EffectAtLowHealthSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private bool isReady;

    public override void Step(float dt)
    {
        if (isReady && Hero is { } hero && hero.CharacterStatsBridge.GetCurrentHealthPercent() <= Value)
        {
            isReady = false;
            Give();
        }
    }

    public override void BeginWave() => isReady = true;

    protected override void Wake() => isReady = true;
}
