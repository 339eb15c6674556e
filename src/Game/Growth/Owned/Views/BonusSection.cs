using Effect;

namespace Owned;

/// <summary>A section with the bonuses that an item gives at its level, and what the next level would change.</summary>
/// <param name="title">The key of the heading.</param>
/// <param name="getEffects">Returns the bonuses at a level.</param>
public sealed class BonusSection(
    string title, OwnedItems items, int id, Func<int, IReadOnlyList<EffectData>> getEffects) : DetailSection(title)
{
    private readonly List<EffectRow> rows = [];

    public override void LoadData()
    {
        var level = items.GetLevel(id);
        var bonuses = getEffects(level);
        var nextBonuses = items.IsOwned(id) && !items.IsMaxLevel(id) ? getEffects(level + 1) : bonuses;
        for (var i = 0; i < bonuses.Count; i++)
        {
            if (i == rows.Count)
            {
                rows.Add(Add(new EffectRow()));
            }

            rows[i].SetData(bonuses[i], nextBonuses[i]);
        }
    }
}
