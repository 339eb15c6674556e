using Effect;

namespace Treasures;

/// <summary>Gives the hero its effects once in each wave, when the hero's health has fallen to a given share.</summary>
internal sealed class EffectAtLowHealthSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    private bool isEffectReady;

    public override void Step(float dt)
    {
        if (isEffectReady && Hero is { } hero && hero.CharacterStatsBridge.GetCurrentHealthPercent() <= SkillValue)
        {
            isEffectReady = false;
            ApplyEffects();
        }
    }

    public override void BeginWave() => isEffectReady = true;

    protected override void OnActivated() => isEffectReady = true;
}
