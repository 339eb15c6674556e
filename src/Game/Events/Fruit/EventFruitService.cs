using System.Globalization;
using Events;
using Gacha;
using Tracking;

namespace EventFruit;

/// <summary>Fruit that ripen by summons, a few each day; and a bar for all summons of the season.</summary>
public abstract class EventFruitService : SeasonServiceBase<PlayerEventFruitCollection>
{
    private readonly EarnSource earnSource;
    private readonly IReadOnlyList<FruitCsv> fruits;
    private readonly IReadOnlyList<int> summonsRequired;

    private protected EventFruitService(EventType type, EarnSource earnSource)
        : base(type)
    {
        this.earnSource = earnSource;
        var config = Singleton.Of<LoadResourceService>().LoadCsv<EventFruitConfigData>();
        fruits = config.GetFruits(type);
        summonsRequired = config.GetSummonsRequired(type);
        BonusRewards = config.GetBonusRewards(type);
        WorldMessenger.Sub<GachaMessage>(OnSummon);
        EachDay(static mine => mine.Days, static _ => { });
        Derive();
    }

    /// <summary>The gifts for the summons of a season.</summary>
    public IReadOnlyList<BonusReward> BonusRewards { get; }

    public int NumberSummonInDay => Collection.Today.NumberSummonInDay;

    /// <summary>How many summons this season has seen.</summary>
    public int TotalSummon => Collection.TotalSummon;

    /// <summary>How many fruit were opened today.</summary>
    public int CurrentNumberGetFruit => Collection.Today.FruitClaimIds.Count;

    /// <summary>How many summons of a day the next fruit needs; 0 after the last.</summary>
    public int NumberSummonRequired => summonsRequired.ElementAtOrDefault(CurrentNumberGetFruit);

    public bool IsClaimedSlotFruit(int slotId) => Collection.Today.SlotFruitClaimIds.Contains(slotId);

    public bool IsClaimedBonusReward(int summonRequired) => Collection.BonusRewards.Contains(summonRequired);

    public bool CanClaimBonusReward(int summonRequired) =>
        TotalSummon >= summonRequired && !IsClaimedBonusReward(summonRequired);

    public PickFruitStage CanGetFruit() =>
        CurrentNumberGetFruit >= summonsRequired.Count ? PickFruitStage.PickAll
        : NumberSummonInDay < NumberSummonRequired ? PickFruitStage.NotEnoughSummon
        : PickFruitStage.CanPick;

    /// <summary>Whether the red dot has anything to show.</summary>
    public bool CanShowNotification() => IsOpen() &&
        (!Collection.Today.FirstShowEvent || CanGetFruit() == PickFruitStage.CanPick ||
            BonusRewards.Any(gift => CanClaimBonusReward(gift.Require)));

    /// <summary>Notes that the player looks in, today for the first time or not.</summary>
    public void FirstShowEvent()
    {
        if (!Collection.Today.FirstShowEvent)
        {
            Collection.Today.FirstShowEvent = true;
            SavePlayerCollection();
        }
    }

    /// <summary>Opens the fruit at a place, and tells what was in it. Each is found once a day at the most.</summary>
    public IReadOnlyList<ResourceItem> ExchangeSummonToFruit(int slotId)
    {
        if (CanGetFruit() != PickFruitStage.CanPick || IsClaimedSlotFruit(slotId))
        {
            return [];
        }

        var fruit = Game.Current.Random.Draw(
            [.. fruits.Where(fruit => !Collection.Today.FruitClaimIds.Contains(fruit.Id))], static fruit => fruit.Weight);
        Collection.Today.SlotFruitClaimIds.Add(slotId);
        Collection.Today.FruitClaimIds.Add(fruit.Id);
        return Pay(fruit.Rewards, fruit.Id);
    }

    /// <summary>Gives the gift for so many summons, and tells what was in it.</summary>
    public IReadOnlyList<ResourceItem> ClaimBonusReward(int summonRequired)
    {
        if (!CanClaimBonusReward(summonRequired))
        {
            return [];
        }

        Collection.BonusRewards.Add(summonRequired);
        return Pay(BonusRewards.First(gift => gift.Require == summonRequired).Rewards, summonRequired);
    }

    private void OnSummon(GachaMessage message)
    {
        // It may be the first of a season.
        OnCalculateEvent();
        Collection.Today.NumberSummonInDay += message.NumberOfGacha;
        Collection.TotalSummon += message.NumberOfGacha;
        SavePlayerCollection();
    }

    private IReadOnlyList<ResourceItem> Pay(IReadOnlyList<ResourceItem> gift, int id)
    {
        SavePlayerCollection();
        return ResourceService.Give(gift, earnSource, id.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal).Rewards;
    }
}
