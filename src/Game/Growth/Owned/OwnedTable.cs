namespace Owned;

/// <summary>The tables of one kind of items: which items there are, and how many copies each level costs.</summary>
public sealed class OwnedTable
{
    private readonly Dictionary<int, OwnedItemCsv> items;
    private readonly IReadOnlyList<int> copiesPerLevel;

    /// <param name="items">All items, in the order in which players see them.</param>
    /// <param name="levels">A table of how many copies each level costs, from level 2 on.</param>
    public OwnedTable(IReadOnlyList<OwnedItemCsv> items, Table levels)
    {
        this.items = items.ToDictionary(static item => item.Id);
        Ids = [.. items.Select(static item => item.Id)];
        copiesPerLevel = levels.Read(static row => (Level: row.Level("level", first: 2), Copies: row["copies"].Int).Copies);
    }

    /// <summary>The ids of all items, in the order in which players see them.</summary>
    public IReadOnlyList<int> Ids { get; }

    public OwnedItemCsv? Find(int id) => items.GetValueOrDefault(id);

    public RarityEnum GetRarity(int id) => Find(id)?.Rarity ?? RarityEnum.none;

    /// <summary>The ids of all items, grouped by rarity.</summary>
    public IReadOnlyDictionary<RarityEnum, List<int>> GetRarityData() => Ids.GroupBy(GetRarity)
        .ToDictionary(static group => group.Key, static group => group.ToList());

    /// <summary>How many copies it costs to reach a level. Past the end of the table, its last row counts.</summary>
    public int GetFragmentRequireOfLevel(int level) => copiesPerLevel[Math.Clamp(level - 2, 0, copiesPerLevel.Count - 1)];
}
