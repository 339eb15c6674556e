using Effect;
using ItemLinking.Message;
using Notification;
using Owned;

namespace ItemLinking;

/// <summary>
/// The link sets. A set can be raised for free to the level of its lowest item, once the player owns all its items.
/// </summary>
public sealed class ItemLinkingService : PlayerServiceBase<PlayerItemLinkingCollection>
{
    public const int MAX_LEVEL_ITEM_LINKING = 100;

    private readonly ItemLinkingConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<ItemLinkingConfigData>();
    private IReadOnlyList<EffectData> effects = [];

    public ItemLinkingService()
        : base(Saved.ItemLinkingCollection) => UpdateDerivedValues();

    /// <summary>The lasting bonuses of all link sets that were raised.</summary>
    public IReadOnlyList<EffectData> GetAllActiveEffect() => effects;

    public IEnumerable<ItemLinkingConfigCsv> GetSets(ItemLinkingType type) => config.GetListItemLinkingDataByType(type);

    /// <summary>The level of a link set; 0 if it was never raised.</summary>
    public int GetLinkingLevel(ItemLinkingType type, int id) =>
        Collection.GetDictItemLinkingCollectionsByType(type).GetValueOrDefault(id)?.Level ?? 0;

    /// <summary>The next level of a link set; at the highest level, that level.</summary>
    public int GetLinkingNextLevel(ItemLinkingType type, int id) =>
        Math.Min(GetLinkingLevel(type, id) + 1, MAX_LEVEL_ITEM_LINKING);

    /// <summary>The level of an item; 0 if the player doesn't own it.</summary>
    public static int GetLinkingItemLevel(ItemLinkingType type, int itemId) =>
        GetItems(type) is var items && items.IsOwned(itemId) ? items.GetLevel(itemId) : 0;

    public static bool CheckOwnedItem(ItemLinkingType type, int id) => GetItems(type).IsOwned(id);

    /// <summary>All weapons, skills or pets, of which the link sets of this type consist.</summary>
    public static OwnedItems GetItems(ItemLinkingType type) => PlayerService.GetOwnedItems(type switch
    {
        ItemLinkingType.gear_weapon => ResourceType.gear_weapon,
        ItemLinkingType.pet => ResourceType.pet,
        _ => ResourceType.skill,
    })!;

    public bool CanEnhance(ItemLinkingType type, int id) => GetSets(type).Any(set => set.Id == id && CanEnhance(set));

    /// <summary>Whether any link set of weapons, skills or pets can be raised.</summary>
    public bool CanEnhanceAll(ItemLinkingType type) => GetSets(type).Any(CanEnhance);

    /// <summary>Raises a link set to the lowest level that any of its items has.</summary>
    /// <returns>Whether the level has changed.</returns>
    public bool EnhanceLinkingByTab(ItemLinkingType type, int linkingId) =>
        TryEnhance(type, GetSets(type).Where(set => set.Id == linkingId));

    /// <summary>Raises all link sets of weapons, skills or pets as far as possible.</summary>
    /// <returns>Whether any level has changed.</returns>
    public bool EnhanceAllLinking(ItemLinkingType type) => TryEnhance(type, GetSets(type));

    protected override void UpdateDerivedValues() => effects =
    [
        .. Enum.GetValues<ItemLinkingType>().SelectMany(GetSets)
            .Where(set => GetLinkingLevel(set.Type, set.Id) > 0)
            .Select(set => set.GetEffectStatData(GetLinkingLevel(set.Type, set.Id))),
    ];

    private static int GetLowestItemLevel(ItemLinkingConfigCsv set) =>
        Math.Min(set.ItemId.Min(id => GetLinkingItemLevel(set.Type, id)), MAX_LEVEL_ITEM_LINKING);

    private bool CanEnhance(ItemLinkingConfigCsv set) => GetLowestItemLevel(set) > GetLinkingLevel(set.Type, set.Id);

    private bool TryEnhance(ItemLinkingType type, IEnumerable<ItemLinkingConfigCsv> sets)
    {
        var enhanceableSets = sets.Where(CanEnhance).ToList();
        if (enhanceableSets.Count == 0)
        {
            return false;
        }

        foreach (var set in enhanceableSets)
        {
            Collection.GetDictItemLinkingCollectionsByType(type)[set.Id] =
                new PlayerItemLinking { Id = set.Id, Type = type, Level = GetLowestItemLevel(set) };
        }

        SavePlayerCollection();
        UpdateDerivedValues();
        WorldMessenger.Pub(default(LinkingEnhanceMessage));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        return true;
    }

    /// <summary>The red dot of the link sets of weapons, skills or pets.</summary>
    public static NotificationType GetNotificationType(ItemLinkingType type) => type switch
    {
        ItemLinkingType.gear_weapon => NotificationType.item_linking_weapon,
        ItemLinkingType.pet => NotificationType.item_linking_pet,
        _ => NotificationType.item_linking_skill,
    };
}
