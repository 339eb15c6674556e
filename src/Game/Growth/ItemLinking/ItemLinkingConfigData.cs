namespace ItemLinking;

/// <summary>The table of link sets.</summary>
public sealed class ItemLinkingConfigData : IConfigData<ItemLinkingConfigData>
{
    private readonly ILookup<ItemLinkingType, ItemLinkingConfigCsv> sets;

    private ItemLinkingConfigData(Content content) =>
        sets = content.ReadTable("item_linking").Read(ItemLinkingConfigCsv.Read)
            .OrderBy(static set => set.Id)
            .ToLookup(static set => set.Type);

    public static ItemLinkingConfigData Load(Content content) => new(content);

    /// <summary>The link sets of weapons, skills or pets, ordered by id.</summary>
    public IEnumerable<ItemLinkingConfigCsv> GetListItemLinkingDataByType(ItemLinkingType type) => sets[type];
}
