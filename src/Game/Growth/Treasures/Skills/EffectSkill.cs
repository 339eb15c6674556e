using Effect;

namespace Treasures;

/// <summary>Lets the hero have its effects while it is awake, whoever the hero is.</summary>
internal sealed class EffectSkill(TreasureItems items, TreasureCsv treasure, EffectGiverType giver)
    : TreasureSkill(items, treasure, giver)
{
    public override void Step(float dt) => Keep();

    protected override void Wake() => Keep();

    protected override void Sleep() => TakeBack();
}
