using Cheat;
using Effect;
using Relic.Message;
using Tracking;
using Treasures;

namespace Relic;

/// <summary>The player's relics. Finding and enhancing them costs urns (<see cref="MoneyType.relic"/>).</summary>
public sealed class RelicService : PlayerServiceBase<PlayerRelicCollection>
{
    public RelicService()
        : base(Saved.RelicCollection)
    {
        Relics = new TreasureItems(Config.Relics, () => Collection.Relics, SavePlayerCollection, EffectGiverType.relic)
        {
            Money = MoneyType.relic,
            GetPrice = Config.GetRelicEnhanceCost,
            EnhanceSource = SpendSource.relic_enhance,
            Enhanced = static () => WorldMessenger.Pub(default(RelicEnhanceMessage)),
            Equipped = static kind => WorldMessenger.Pub(new RelicEquippedMessage((RelicType)kind)),
            NotOwnedCode = LogicCode.RELIC_NOT_OWNED_YET,
            MaxLevelCode = LogicCode.RELIC_MAX_LEVEL,
            NameKey = LocalizeConstant.RELIC_NAME,
            SkillKey = LocalizeConstant.RELIC_SKILL,
            LinkModal = ModalType.modal_relic_description_detail,
            GetPicture = static relic => LoadSpriteService.LoadRelicIcon((RelicType)relic.Kind, relic.Id),
        };
        UpdateDerivedValues();
    }

    public RelicConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<RelicConfigData>();

    public TreasureItems Relics { get; }

    /// <summary>Whether all relics are found and at the highest level, so that the player needs no more urns.</summary>
    public bool AreAllRelicsMaxed => !GetFindCost(out _) && Relics.GetOwnedIds().All(relic => !Relics.GetEnhanceCost(relic, out _));

    /// <summary>The number of owned relics and of all relics, such as 5/28.</summary>
    public string GetRelicDiscovered() => $"{Relics.GetOwnedIds().Count}/{Config.Relics.Count}";

    /// <summary>Gets the price of the next find. Returns false if all relics are found.</summary>
    public bool GetFindCost(out BigNumber cost)
    {
        var foundCount = Relics.GetOwnedIds().Count;
        var canFindMore = foundCount < Config.GetTotalUnlockTurn();
        cost = canFindMore ? Config.GetFindCost(foundCount + 1) : BigNumber.Zero;
        return canFindMore;
    }

    /// <summary>Whether there is a relic to find, and the player has enough urns for it.</summary>
    public bool CanFind() => GetFindCost(out var cost) && PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.relic, cost);

    /// <summary>Whether the player has enough urns for a find, or for the next level of any relic.</summary>
    public bool CanFindOrEnhance() => CanFind() || Relics.GetOwnedIds().Any(relic =>
        Relics.GetEnhanceCost(relic, out var cost) && PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.relic, cost));

    /// <summary>Pays for a find and gives the player a random relic. The first of a kind is equipped at once.</summary>
    /// <param name="relicId">
    /// The id of the relic, or <see cref="TreasureConstant.NONE"/> if the find was refused.
    /// </param>
    public ResultCode UnlockNewRelic(out int relicId)
    {
        relicId = TreasureConstant.NONE;
        var findableRelics = Config.GetFindableRelics(Relics.GetOwnedIds());
        var code = !GetFindCost(out var cost) ? LogicCode.RELIC_UNLOCKED_ALL_RELIC
            : !CanFind() ? LogicCode.NOT_ENOUGH_RESOURCES
            : findableRelics.Count == 0 ? LogicCode.RELIC_CAN_NOT_FIND
            : LogicCode.SUCCESS;
        if (code == LogicCode.SUCCESS)
        {
            var relic = findableRelics[Game.Current.Random.Next(findableRelics.Count)];
            relicId = relic.Id;
            PlayerService.MoneyService.SubMoney(MoneyType.relic, cost, SpendSource.relic_unlock, "");
            Relics.Add(relic, equipsFirst: true);
            WorldMessenger.Pub(default(ReloadEffectMessage));
            WorldMessenger.Pub(default(RelicUnlockMessage));
        }

        return MakeResult(code);
    }

    /// <summary>Gives the player a relic, for the developers' panel.</summary>
    public void CheatFind(int relicId)
    {
        Relics.Add(Relics.Find(relicId) ?? throw new CheatException($"There is no relic {relicId}"), equipsFirst: true);
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }

    /// <summary>Gives the player all relics, for the developers' panel.</summary>
    public void CheatFindAll()
    {
        foreach (var relic in Config.Relics)
        {
            CheatFind(relic.Id);
        }
    }

    /// <summary>Whether a kind of relics is collapsed in the modal with all relics.</summary>
    public bool IsCollapsed(RelicType type) => Collection.CollapsedKinds.Contains(type);

    /// <summary>Remembers whether a kind of relics is collapsed in the modal with all relics.</summary>
    public void SetCollapsed(RelicType type, bool isCollapsed)
    {
        Collection.CollapsedKinds.Remove(type);
        if (isCollapsed)
        {
            Collection.CollapsedKinds.Add(type);
        }

        SavePlayerCollection();
    }

    protected override void UpdateDerivedValues() => Relics.Reload();
}
