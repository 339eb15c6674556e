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
        var now = getEffects(level);
        var next = items.IsOwned(id) && !items.IsMaxLevel(id) ? getEffects(level + 1) : now;
        for (var i = 0; i < now.Count; i++)
        {
            if (i == rows.Count)
            {
                rows.Add(Add(new EffectRow()));
            }

            rows[i].SetData(now[i], next[i]);
        }
    }
}
