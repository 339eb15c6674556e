namespace Owned;

/// <summary>The tables of one family of things: what there is, and how many copies each level takes.</summary>
public sealed class OwnedTable
{
    private readonly Dictionary<int, OwnedItemCsv> items;
    private readonly IReadOnlyList<int> copies;

    /// <param name="items">All things, in the order in which players see them.</param>
    /// <param name="levels">A table with the copies for the step to each level, from level 2 on.</param>
    public OwnedTable(IReadOnlyList<OwnedItemCsv> items, Table levels)
    {
        this.items = items.ToDictionary(static item => item.Id);
        Ids = [.. items.Select(static item => item.Id)];
        copies = levels.Read(static row => (Level: row.Level("level", first: 2), Copies: row["copies"].Int).Copies);
    }

    /// <summary>The ids of all things, in the order in which players see them.</summary>
    public IReadOnlyList<int> Ids { get; }

    public OwnedItemCsv? Find(int id) => items.GetValueOrDefault(id);

    public RarityEnum GetRarity(int id) => Find(id)?.Rarity ?? RarityEnum.none;

    /// <summary>The ids of each rarity that there is.</summary>
    public IReadOnlyDictionary<RarityEnum, List<int>> GetRarityData() => Ids.GroupBy(GetRarity)
        .ToDictionary(static group => group.Key, static group => group.ToList());

    /// <summary>The copies for the step to a level; past the table those of its last one.</summary>
    public int GetFragmentRequireOfLevel(int level) => copies[Math.Clamp(level - 2, 0, copies.Count - 1)];
}
