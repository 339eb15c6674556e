using Effect;

namespace Treasures;

/// <summary>Gives the hero its effects while the skill is active, also after another hero took over.</summary>
internal sealed class EffectSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    public override void Step(float dt) => ApplyMissingEffects();

    protected override void OnActivated() => ApplyMissingEffects();

    protected override void OnDeactivated() => RemoveEffects();
}
