using Cheat;
using Effect;
using Notification;
using UI.Model.FuseEnhance;

namespace Owned;

/// <summary>All items of one kind that the player collects in copies: weapons, armors, skills or pets.</summary>
/// <remarks>
/// The first copy unlocks an item for good, with its bonuses. Copies, also the first one, pay for its levels; at the
/// highest level, five copies are fused into one of the next better item.
/// </remarks>
/// <param name="stock">Returns the saved items of the player.</param>
/// <param name="save">Marks the player's items as changed, so that they are saved.</param>
public abstract class OwnedItems(ResourceType resourceType, OwnedTable table, Func<OwnedStock> stock, Action save)
{
    public ResourceType ResourceType => resourceType;

    public OwnedTable Table => table;

    /// <summary>The bonuses that these items give now.</summary>
    public IReadOnlyList<EffectData> Effects { get; private set; } = [];

    /// <summary>
    /// Called with the id of an item that is new to the player, after its bonuses are counted. Not called for one that
    /// was made by fusing.
    /// </summary>
    public required Action<int> Found { get; init; }

    /// <summary>Called after items have gained levels. <see cref="EnhanceAll"/> calls it also for fused ones.</summary>
    public required Action Enhanced { get; init; }

    /// <summary>Called after <see cref="FuseOne"/> has fused copies of an item into the next better one.</summary>
    public required Action Fused { get; init; }

    /// <summary>Red dots that depend on these items. The first is that of the tab with their list.</summary>
    public required IReadOnlyList<NotificationType> Notifications { get; init; }

    /// <summary>The key of the text that names this kind of items.</summary>
    public required string NameKey { get; init; }

    /// <summary>The <see cref="LogicCode"/> that refuses an action on an item that the player doesn't own.</summary>
    public required int NotOwnedCode { get; init; }

    /// <summary>The <see cref="LogicCode"/> that refuses to raise an item above the highest level.</summary>
    public int MaxLevelCode { get; init; } = LogicCode.FAILED;

    /// <summary>The owned items, in the order in which they were found. Ids that no table has are left out.</summary>
    protected IEnumerable<OwnedItem> Owned => stock().Items.Where(item => table.Find(item.Id) is not null);

    /// <summary>Whether the player owns something better than what is equipped, or something for a free slot.</summary>
    public abstract bool CanEquipBetter { get; }

    /// <summary>Whether an item is equipped.</summary>
    public abstract bool IsEquipped(int id);

    /// <summary>Equips the best items that the player owns.</summary>
    public abstract ResultCode QuickEquip();

    /// <summary>Whether the card of an item shows a red dot.</summary>
    public virtual bool CanShowNoti(int id) => false;

    public bool IsOwned(int id) => stock().Find(id) is not null && table.Find(id) is not null;

    /// <summary>The level of an item; 1 if the player doesn't own it.</summary>
    public int GetLevel(int id) => stock().Find(id)?.Level ?? OwnedConstant.LEVEL_DEFAULT;

    /// <summary>How many copies of an item are in stock.</summary>
    public int GetFragmentOwned(int id) => stock().Find(id)?.CopyCount ?? 0;

    /// <summary>How many copies it costs to raise an item of this level by one.</summary>
    public int GetFragmentRequire(int level) => table.GetFragmentRequireOfLevel(level + 1);

    public RarityEnum GetRarity(int id) => table.GetRarity(id);

    /// <summary>The lowest id among the items that the player owns, or -1.</summary>
    public int GetFirstOwnedId() => Owned.Select(static item => item.Id).DefaultIfEmpty(OwnedConstant.NONE).Min();

    public bool IsMaxLevel(int id) => GetLevel(id) >= OwnedConstant.LEVEL_MAX;

    public bool CanEnhance(int id) => stock().Find(id) is { } item && CanEnhance(item);

    public bool CanFuse(int id) => stock().Find(id) is { } item && GetFuseCode(item) == LogicCode.SUCCESS;

    /// <summary>Whether any of these items can be enhanced or fused.</summary>
    public bool CanEnhanceAll() => table.Ids.Any(id => CanEnhance(id) || CanFuse(id));

    /// <summary>The bonuses that an owned item gives at a level, equipped or not.</summary>
    public IReadOnlyList<EffectData> GetOwnedEffects(int id, int level) =>
        GetEffects(table.Find(id)?.OwnedBonuses ?? [], level);

    /// <summary>Gives the player copies of an item.</summary>
    public void OnEarn(int id, int number)
    {
        if (number < 1)
        {
            return;
        }

        var isNew = stock().Add(id, number);
        save();
        if (isNew)
        {
            Reload();
            Found(id);
        }

        NotifyViews();
    }

    /// <summary>Gives copies of an item for the developers' panel.</summary>
    public void CheatEarn(int id, int number)
    {
        CheatException.ThrowIfOutside(number, 1, int.MaxValue, "The amount");
        if (table.Find(id) is null)
        {
            throw new CheatException($"There is no item with the id {id}");
        }

        OnEarn(id, number);
    }

    /// <summary>Raises an item by one level. Its price is a number of copies of the item.</summary>
    public ResultCode EnhanceOne(int id)
    {
        if (stock().Find(id) is not { } item)
        {
            return MakeResult(NotOwnedCode);
        }

        if (!CanEnhance(item))
        {
            return MakeResult(IsMaxLevel(id) ? MaxLevelCode : LogicCode.NOT_ENOUGH_RESOURCES);
        }

        LevelUp(item);
        SaveAndNotify(Enhanced);
        return MakeResult(LogicCode.SUCCESS);
    }

    /// <summary>Fuses as many copies as possible into the next better item, and gives it to the player.</summary>
    public ResultCodeWithReward FuseOne(int id)
    {
        var code = stock().Find(id) is { } item ? GetFuseCode(item) : NotOwnedCode;
        if (code != LogicCode.SUCCESS)
        {
            return new ResultCodeWithReward().WithLogicCode(code);
        }

        var fusedItem = Fuse(stock().Find(id)!);
        SaveAndNotify(Fused);
        return new ResultCodeWithReward().WithLogicCode(code, fusedItem);
    }

    /// <summary>Raises and fuses all items as often as their copies allow.</summary>
    public EnhanceAllResult EnhanceAll()
    {
        List<ResourceItem> fusedItems = [];
        List<EnhanceMessage> enhancedItems = [];

        // By ascending id, so that items that were just made by fusing are raised and fused, too.
        foreach (var id in table.Ids.Order())
        {
            if (stock().Find(id) is not { } item)
            {
                continue;
            }

            var levelBefore = item.Level;
            while (CanEnhance(item))
            {
                LevelUp(item);
            }

            if (item.Level > levelBefore)
            {
                enhancedItems.Add(new EnhanceMessage(new ResourceItem(resourceType, id, 1), levelBefore, item.Level));
            }

            if (GetFuseCode(item) == LogicCode.SUCCESS)
            {
                fusedItems.Add(Fuse(item));
            }
        }

        if (fusedItems.Count + enhancedItems.Count > 0)
        {
            SaveAndNotify(Enhanced);
        }

        return new EnhanceAllResult(fusedItems, enhancedItems);
    }

    /// <summary>Recomputes what is derived from the save, such as the bonuses.</summary>
    public virtual void Reload() => Effects = [.. GatherEffects()];

    /// <summary>Tells the views that show these items to update.</summary>
    protected void NotifyViews() => WorldMessenger.Pub(new OwnedItemsChange(resourceType));

    protected static ResultCode MakeResult(int code) => new ResultCode().WithLogicCode(code);

    protected static IReadOnlyList<EffectData> GetEffects(IReadOnlyList<StatBonusCsv> bonuses, int level) =>
        [.. bonuses.Select(bonus => bonus.GetEffect(level))];

    protected virtual IEnumerable<EffectData> GatherEffects() =>
        Owned.SelectMany(item => GetOwnedEffects(item.Id, item.Level));

    /// <summary>
    /// Marks the items as changed and recomputes the bonuses, then calls the handler and updates the views.
    /// </summary>
    protected void SaveAndNotify(Action handler)
    {
        save();
        Reload();
        handler();
        NotifyViews();
    }

    private bool CanEnhance(OwnedItem item) =>
        item.Level < OwnedConstant.LEVEL_MAX && item.CopyCount >= GetFragmentRequire(item.Level);

    private void LevelUp(OwnedItem item)
    {
        item.CopyCount -= GetFragmentRequire(item.Level);
        item.Level++;
    }

    private int GetFuseCode(OwnedItem item) =>
        item.Level < OwnedConstant.LEVEL_MAX ? LogicCode.FUSE_ITEM_NOT_GET_MAX_LEVEL_YET
        : item.CopyCount < OwnedConstant.FUSE_NUMBER ? LogicCode.FUSE_ITEM_NOT_HAVE_ENOUGH_FRAGMENT
        : table.Find(item.Id + 1) is null ? LogicCode.FUSE_ITEM_IS_MAX_ITEM
        : LogicCode.SUCCESS;

    private ResourceItem Fuse(OwnedItem item)
    {
        var (fusedCount, remaining) = Math.DivRem(item.CopyCount, OwnedConstant.FUSE_NUMBER);
        item.CopyCount = remaining;
        stock().Add(item.Id + 1, fusedCount);
        return new ResourceItem(resourceType, item.Id + 1, fusedCount);
    }
}
