using Cheat;
using Effect;
using Notification;
using UI.Model.FuseEnhance;

namespace Owned;

/// <summary>One family of things that are owned in copies: weapons, armors, skills or pets.</summary>
/// <remarks>
/// With its first copy a thing is owned for good, and its bonus counts. Copies raise its level; at the last one, five
/// of them make one of the next better thing.
/// </remarks>
public abstract class OwnedItems(ResourceType resourceType, OwnedTable table, Func<OwnedStock> stock, Action save)
{
    public ResourceType ResourceType => resourceType;

    public OwnedTable Table => table;

    /// <summary>The lasting bonuses of all that is owned.</summary>
    public IReadOnlyList<EffectData> Effects { get; private set; } = [];

    /// <summary>Told the id of what was never found before, once it counts.</summary>
    public required Action<int> Found { get; init; }

    /// <summary>Told after things have gained levels, also when others were made on the way.</summary>
    public required Action Enhanced { get; init; }

    /// <summary>Told after copies of one thing became the next better one.</summary>
    public required Action Fused { get; init; }

    /// <summary>The red dots that depend on these things.</summary>
    public required IReadOnlyList<NotificationType> Notifications { get; init; }

    /// <summary>What players call them.</summary>
    public required string NameKey { get; init; }

    /// <summary>Why nothing can be done with what was never found.</summary>
    public required int NotOwnedCode { get; init; }

    /// <summary>Why a thing rises no further.</summary>
    public int MaxLevelCode { get; init; } = LogicCode.FAILED;

    /// <summary>All that the player has, in the order in which it was found. A save may hold more than the tables know.</summary>
    protected IEnumerable<OwnedItem> Owned => stock().Items.Where(item => table.Find(item.Id) is not null);

    /// <summary>Whether the player has something better than what is in use.</summary>
    public abstract bool CanEquipBetter { get; }

    /// <summary>Whether the hero wears it, or takes it along.</summary>
    public abstract bool IsEquipped(int id);

    /// <summary>Equips the best that the player has.</summary>
    public abstract ResultCode QuickEquip();

    /// <summary>Whether a red dot leads to one thing among the others.</summary>
    public virtual bool CanShowNoti(int id) => false;

    public bool IsOwned(int id) => stock().Find(id) is not null && table.Find(id) is not null;

    /// <summary>The level of a thing; 1 if it was never found.</summary>
    public int GetLevel(int id) => stock().Find(id)?.Level ?? OwnedConstant.LEVEL_DEFAULT;

    /// <summary>The copies of a thing in stock.</summary>
    public int GetFragmentOwned(int id) => stock().Find(id)?.Number ?? 0;

    /// <summary>The copies that a thing of this level takes for its next one.</summary>
    public int GetFragmentRequire(int level) => table.GetFragmentRequireOfLevel(level + 1);

    public RarityEnum GetRarity(int id) => table.GetRarity(id);

    /// <summary>The lowest id that the player has, or -1.</summary>
    public int GetFirstOwned() => Owned.Select(static item => item.Id).DefaultIfEmpty(OwnedConstant.NONE).Min();

    public bool IsMaxLevel(int id) => GetLevel(id) >= OwnedConstant.LEVEL_MAX;

    public bool CanEnhance(int id) => stock().Find(id) is { } item && CanEnhance(item);

    public bool CanFuse(int id) => stock().Find(id) is { } item && GetFuseCode(item) == LogicCode.SUCCESS;

    /// <summary>Whether anything can be enhanced or fused.</summary>
    public bool CanEnhanceAll() => table.Ids.Any(id => CanEnhance(id) || CanFuse(id));

    /// <summary>What having a thing gives at a level.</summary>
    public IReadOnlyList<EffectData> GetOwnedEffects(int id, int level) =>
        GetEffects(table.Find(id)?.OwnedBonuses ?? [], level);

    /// <summary>Takes in copies of a thing.</summary>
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

        TellViews();
    }

    /// <summary>Gives a developer copies of a thing.</summary>
    public void CheatEarn(int id, int number)
    {
        CheatException.ThrowIfOutside(number, 1, int.MaxValue, "The amount");
        if (table.Find(id) is null)
        {
            throw new CheatException($"There is no {id} among them");
        }

        OnEarn(id, number);
    }

    /// <summary>Raises a thing by one level.</summary>
    public ResultCode EnhanceOne(int id)
    {
        if (stock().Find(id) is not { } item)
        {
            return Code(NotOwnedCode);
        }

        if (!CanEnhance(item))
        {
            return Code(IsMaxLevel(id) ? MaxLevelCode : LogicCode.NOT_ENOUGH_RESOURCES);
        }

        Rise(item);
        Change(Enhanced);
        return Code(LogicCode.SUCCESS);
    }

    /// <summary>Makes as many of the next better thing as there are copies for. They are the player's already.</summary>
    public ResultCodeWithReward FuseOne(int id)
    {
        var code = stock().Find(id) is { } item ? GetFuseCode(item) : NotOwnedCode;
        if (code != LogicCode.SUCCESS)
        {
            return new ResultCodeWithReward().WithLogicCode(code);
        }

        var made = Fuse(stock().Find(id)!);
        Change(Fused);
        return new ResultCodeWithReward().WithLogicCode(code, made);
    }

    /// <summary>Raises and fuses everything as far as the copies go.</summary>
    public EnhanceAllResult EnhanceAll()
    {
        List<ResourceItem> fused = [];
        List<EnhanceMessage> enhanced = [];

        // From the lowest up, so that what is made of one thing is raised and fused in its turn.
        foreach (var id in table.Ids.Order())
        {
            if (stock().Find(id) is not { } item)
            {
                continue;
            }

            var before = item.Level;
            while (CanEnhance(item))
            {
                Rise(item);
            }

            if (item.Level > before)
            {
                enhanced.Add(new EnhanceMessage(new ResourceItem(resourceType, id, 1), before, item.Level));
            }

            if (GetFuseCode(item) == LogicCode.SUCCESS)
            {
                fused.Add(Fuse(item));
            }
        }

        if (fused.Count + enhanced.Count > 0)
        {
            Change(Enhanced);
        }

        return new EnhanceAllResult(fused, enhanced);
    }

    /// <summary>Works out anew what follows from what the player has.</summary>
    public virtual void Reload() => Effects = [.. GatherEffects()];

    /// <summary>Tells whoever shows these things.</summary>
    protected void TellViews() => WorldMessenger.Pub(new OwnedItemsChange(resourceType));

    protected static ResultCode Code(int code) => new ResultCode().WithLogicCode(code);

    protected static IReadOnlyList<EffectData> GetEffects(IReadOnlyList<StatBonusCsv> bonuses, int level) =>
        [.. bonuses.Select(bonus => bonus.GetEffect(level))];

    protected virtual IEnumerable<EffectData> GatherEffects() =>
        Owned.SelectMany(item => GetOwnedEffects(item.Id, item.Level));

    /// <summary>Saves a change, counts it, and only then tells of it.</summary>
    protected void Change(Action tell)
    {
        save();
        Reload();
        tell();
        TellViews();
    }

    private bool CanEnhance(OwnedItem item) =>
        item.Level < OwnedConstant.LEVEL_MAX && item.Number >= GetFragmentRequire(item.Level);

    private void Rise(OwnedItem item)
    {
        item.Number -= GetFragmentRequire(item.Level);
        item.Level++;
    }

    private int GetFuseCode(OwnedItem item) =>
        item.Level < OwnedConstant.LEVEL_MAX ? LogicCode.FUSE_ITEM_NOT_GET_MAX_LEVEL_YET
        : item.Number < OwnedConstant.FUSE_NUMBER ? LogicCode.FUSE_ITEM_NOT_HAVE_ENOUGH_FRAGMENT
        : table.Find(item.Id + 1) is null ? LogicCode.FUSE_ITEM_IS_MAX_ITEM
        : LogicCode.SUCCESS;

    private ResourceItem Fuse(OwnedItem item)
    {
        var (made, rest) = Math.DivRem(item.Number, OwnedConstant.FUSE_NUMBER);
        item.Number = rest;
        stock().Add(item.Id + 1, made);
        return new ResourceItem(resourceType, item.Id + 1, made);
    }
}
