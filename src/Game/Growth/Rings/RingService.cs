using System.Globalization;
using Cheat;
using Effect;
using Ring.Message;
using Tracking;

namespace Ring;

/// <summary>The player's rings, and the actions to equip, enhance and dismantle them.</summary>
public sealed class RingService : PlayerServiceBase<PlayerRingCollection>
{
    private IReadOnlyList<EffectData> equippedEffects = [];

    public RingService()
        : base(Saved.RingCollection) => UpdateDerivedValues();

    public RingConfigData Config { get; } = Singleton.Of<LoadResourceService>().LoadCsv<RingConfigData>();

    private static MoneyService Money => PlayerService.MoneyService;

    /// <summary>All effects of the equipped ring.</summary>
    public IReadOnlyList<EffectData> GetAllActiveEffects() => equippedEffects;

    /// <summary>The equipped ring, or null.</summary>
    public PlayerRing? GetEquippingRing() => GetRing(Collection.RingEquipped);

    public bool IsEquipping(long ringId) => Collection.RingEquipped == ringId;

    public PlayerRing? GetRing(long ringId) => Collection.RingOwned.GetValueOrDefault(ringId);

    /// <summary>All rings, in the order in which they were forged.</summary>
    public IReadOnlyList<PlayerRing> GetAllRings() => [.. Collection.RingOwned.Values.OrderBy(static ring => ring.Id)];

    public int GetRingOwnedNumber() => Collection.RingOwned.Count;

    /// <summary>Whether the player can't own another ring.</summary>
    public bool IsRingReachedMaxNumber() => GetRingOwnedNumber() >= RingConstant.RING_NUMBER_MAX;

    public bool IsRingIdSeen(long ringId) => Collection.RingSeen.Contains(ringId);

    /// <summary>Whether the player has looked at every ring.</summary>
    public bool IsAllRingIdSeen() => Collection.RingOwned.Keys.All(IsRingIdSeen);

    /// <summary>Finishes a ring that was forged: chooses its skill, and gives the ring to the player.</summary>
    public void OnEarnRing(PlayerRing ring)
    {
        ring.SortEffects();
        var skills = Config.GetSkills(ring.Rarity);
        var skill = skills[Game.Current.Random.Next(skills.Count)];
        ring.RingSkillId = skill.RingSkillId;
        ring.RingEffects.Add(new EffectDataSave { Effect = skill.Effect.AtLevel(ring.Level, skill.EnhanceValue) });

        // Ids are times in seconds, so another ring may have this one already.
        while (!Collection.RingOwned.TryAdd(ring.Id, ring))
        {
            ring.Id++;
        }

        SavePlayerCollection();
    }

    /// <summary>Equips a ring instead of the equipped one.</summary>
    public ResultCode EquipRing(long ringId) => GetRing(ringId) is null ? MakeNotOwnedResult() : SetEquippedRing(ringId);

    /// <summary>Unequips the ring that is equipped.</summary>
    public ResultCode UnEquipRing() => SetEquippedRing(RingConstant.EQUIP_NONE);

    /// <summary>Gives a ring one more star.</summary>
    public ResultCode EnhanceRing(long ringId)
    {
        if (GetRing(ringId) is not { } ring)
        {
            return MakeNotOwnedResult();
        }

        var cost = Config.GetRingEnhanceCost(ring.Star + 1);
        if (!Money.IsHaveEnoughMoney(MoneyType.ring_dust, cost))
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        Money.SubMoney(
            MoneyType.ring_dust, new BigNumber(UnitType.normal, cost), SpendSource.ring_enhance,
            ring.RingSkillId.ToString(CultureInfo.InvariantCulture));
        ring.Star++;
        SavePlayerCollection();
        if (IsEquipping(ringId))
        {
            UpdateDerivedValues();
            WorldMessenger.Pub(default(ReloadEffectMessage));
        }

        WorldMessenger.Pub(default(RingEnhanceMessage));
        return new ResultCode();
    }

    /// <summary>Dismantles a ring into dust. An equipped ring is also unequipped.</summary>
    public ResultCode DismantleRing(long ringId)
    {
        if (GetRing(ringId) is not { } ring)
        {
            return MakeNotOwnedResult();
        }

        var isEquipped = IsEquipping(ringId);
        Collection.RingOwned.Remove(ringId);
        Collection.RingSeen.Remove(ringId);
        SavePlayerCollection();
        ResourceService.AddMoney(
            MoneyType.ring_dust, new BigNumber(UnitType.normal, Config.GetRingDismantleReturn(ring.Star)),
            EarnSource.ring_dismantle, null, ResourceFromType.normal);
        if (isEquipped)
        {
            UnEquipRing();
        }

        WorldMessenger.Pub(default(RingDismantle));
        return new ResultCode();
    }

    /// <summary>Remembers that the player has looked at a ring.</summary>
    public void SeeRing(long ringId)
    {
        if (!IsRingIdSeen(ringId))
        {
            Collection.RingSeen.Add(ringId);
            SavePlayerCollection();
        }
    }

    /// <summary>Forges a ring for the developers' panel.</summary>
    public PlayerRing CheatForge(RarityEnum rarity, int level)
    {
        CheatException.ThrowIfOutside((int)rarity, (int)RarityEnum.common, (int)RarityEnum.exotic, "The rarity");
        CheatException.ThrowIfOutside(level, 1, int.MaxValue, "The level");
        var ring = new PlayerRing { Id = TimeService.CurrentTime.TimeInSeconds(), Rarity = rarity, Level = level };
        OnEarnRing(ring);
        return ring;
    }

    protected override void UpdateDerivedValues() => equippedEffects = GetEquippingRing() is { } ring
        ? [.. Config.GetEquippedStats(ring.GetTotalLevel()), .. ring.RingEffects.Select(static saved => saved.Effect)]
        : [];

    private static ResultCode MakeNotOwnedResult() => new ResultCode().WithLogicCode(LogicCode.RING_NOT_OWNED);

    private ResultCode SetEquippedRing(long ringId)
    {
        Collection.RingEquipped = ringId;
        SavePlayerCollection();
        UpdateDerivedValues();
        WorldMessenger.Pub(default(RingEquippedMessage));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        return new ResultCode();
    }
}
