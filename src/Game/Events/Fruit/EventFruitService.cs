using System.Globalization;
using Events;
using Gacha;
using Tracking;

namespace EventFruit;

/// <summary>
/// The base class of the fruit events. Each day, the player can open a few fruit after a number of summons. The summons
/// of a whole season bring further gifts.
/// </summary>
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
        ResetDaily(static saved => saved.Days, static _ => { });
        UpdateDerivedValues();
    }

    /// <summary>The gifts, each for a number of summons in a season.</summary>
    public IReadOnlyList<BonusReward> BonusRewards { get; }

    public int NumberSummonInDay => Collection.Today.NumberSummonInDay;

    /// <summary>The number of summons in this season.</summary>
    public int TotalSummon => Collection.TotalSummon;

    /// <summary>How many fruit the player has opened today.</summary>
    public int CurrentNumberGetFruit => Collection.Today.FruitClaimIds.Count;

    /// <summary>How many summons the player needs today to open the next fruit, or 0 after the last one.</summary>
    public int NumberSummonRequired => summonsRequired.ElementAtOrDefault(CurrentNumberGetFruit);

    public bool IsClaimedSlotFruit(int slotId) => Collection.Today.SlotFruitClaimIds.Contains(slotId);

    public bool IsClaimedBonusReward(int summonRequired) => Collection.BonusRewards.Contains(summonRequired);

    public bool CanClaimBonusReward(int summonRequired) =>
        TotalSummon >= summonRequired && !IsClaimedBonusReward(summonRequired);

    public PickFruitStage CanGetFruit() =>
        CurrentNumberGetFruit >= summonsRequired.Count ? PickFruitStage.PickAll
        : NumberSummonInDay < NumberSummonRequired ? PickFruitStage.NotEnoughSummon
        : PickFruitStage.CanPick;

    /// <summary>
    /// Whether to show the red dot: until the player has looked at the event today, and when a fruit can be opened or a
    /// gift claimed.
    /// </summary>
    public bool CanShowNotification() => IsOpen() &&
        (!Collection.Today.FirstShowEvent || CanGetFruit() == PickFruitStage.CanPick ||
            BonusRewards.Any(gift => CanClaimBonusReward(gift.RequiredCount)));

    /// <summary>Records that the player has looked at the event today.</summary>
    public void FirstShowEvent()
    {
        if (!Collection.Today.FirstShowEvent)
        {
            Collection.Today.FirstShowEvent = true;
            SavePlayerCollection();
        }
    }

    /// <summary>
    /// Opens the fruit in a slot and returns its rewards. The fruit is picked at random among those that the player
    /// hasn't found today.
    /// </summary>
    public IReadOnlyList<ResourceItem> ExchangeSummonToFruit(int slotId)
    {
        if (CanGetFruit() != PickFruitStage.CanPick || IsClaimedSlotFruit(slotId))
        {
            return [];
        }

        var fruit = Game.Current.Random.PickWeighted(
            [.. fruits.Where(fruit => !Collection.Today.FruitClaimIds.Contains(fruit.Id))], static fruit => fruit.Weight);
        Collection.Today.SlotFruitClaimIds.Add(slotId);
        Collection.Today.FruitClaimIds.Add(fruit.Id);
        return GiveRewards(fruit.Rewards, fruit.Id);
    }

    /// <summary>Gives the gift for a number of summons, and returns its rewards.</summary>
    public IReadOnlyList<ResourceItem> ClaimBonusReward(int summonRequired)
    {
        if (!CanClaimBonusReward(summonRequired))
        {
            return [];
        }

        Collection.BonusRewards.Add(summonRequired);
        return GiveRewards(BonusRewards.First(gift => gift.RequiredCount == summonRequired).Rewards, summonRequired);
    }

    private void OnSummon(GachaMessage message)
    {
        // Begins a new season if the last one is over.
        OnCalculateEvent();
        Collection.Today.NumberSummonInDay += message.NumberOfGacha;
        Collection.TotalSummon += message.NumberOfGacha;
        SavePlayerCollection();
    }

    private IReadOnlyList<ResourceItem> GiveRewards(IReadOnlyList<ResourceItem> rewards, int sourceId)
    {
        SavePlayerCollection();
        return ResourceService.Give(rewards, earnSource, sourceId.ToString(CultureInfo.InvariantCulture), ResourceFromType.normal).Rewards;
    }
}
