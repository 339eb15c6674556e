using Character;
using Effect;

namespace Owned;

/// <summary>The bonuses that something gives at its present level.</summary>
/// <param name="title">The key of the heading.</param>
/// <param name="items">The family.</param>
/// <param name="id">The thing.</param>
/// <param name="getEffects">What it gives at a level.</param>
public sealed class BonusSection(
    string title, OwnedItems items, int id, Func<int, IReadOnlyList<EffectData>> getEffects) : DetailSection(title)
{
    private readonly List<BonusRow> rows = [];

    public override void LoadData()
    {
        var level = items.GetLevel(id);
        var (now, next) = (getEffects(level), getEffects(level + 1));
        for (var i = 0; i < now.Count; i++)
        {
            if (i == rows.Count)
            {
                rows.Add(Add(new BonusRow((StatType)now[i].EffectTargetId)));
            }

            var more = now[i] with { EffectValue = next[i].EffectValue - now[i].EffectValue };
            rows[i].SetData(
                $"+{now[i].GetDescriptionValue()}",
                items.IsOwned(id) && !items.IsMaxLevel(id) ? $"+{more.GetDescriptionValue()}" : "");
        }
    }
}
