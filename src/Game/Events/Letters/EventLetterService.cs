using EventLetter.Message;
using Events;
using Tracking;
using UnlockFeature;

namespace EventLetter;

/// <summary>
/// The letter event. The player finds letters in the dungeons, exchanges each complete word of eight letters for a
/// ticket, and draws a random prize for each ticket.
/// </summary>
public sealed class EventLetterService : SeasonServiceBase<PlayerEventLetterCollection>
{
    private readonly EventLetterConfigData config = Singleton.Of<LoadResourceService>().LoadCsv<EventLetterConfigData>();

    public EventLetterService()
        : base(EventType.event_letter) => UpdateDerivedValues();

    /// <summary>The ids of the letters of the word, from the first to the last.</summary>
    public static IReadOnlyList<int> LetterIds { get; } = [.. Enumerable.Range(1, 8)];

    /// <summary>All prizes of the pool.</summary>
    public IReadOnlyList<ItemGachaConfig> GetItemGachaConfigs() => config.ItemGachaConfigs;

    /// <summary>How many prizes a season has.</summary>
    public int MaxNumberGacha() => config.ItemGachaConfigs.Sum(static prize => prize.NumberInPool);

    public int GetTicket() => Collection.Ticket;

    public int GetLetterQuantity(int id) => Collection.Letters.GetValueOrDefault(id)?.Quantity ?? 0;

    /// <summary>Returns how many whole words the player's letters make.</summary>
    public int GetNumberCanExchange() => Math.Max(LetterIds.Min(GetLetterQuantity), 0);

    /// <summary>Returns how many of a prize are left in the pool.</summary>
    public int GetRemaining(ItemGachaConfig prize) =>
        Math.Max(prize.NumberInPool - (Collection.ItemGacha.GetValueOrDefault(prize.Id)?.Quantity ?? 0), 0);

    /// <summary>Whether to show the red dot for the letters.</summary>
    public bool CanShowNotificationExchange() => IsOpen() && (!Collection.FirstShowEvent || GetNumberCanExchange() > 0);

    /// <summary>Whether to show the red dot for the prizes.</summary>
    public bool CanShowNotificationGacha() =>
        IsOpen() && (!Collection.FirstShowEvent || (GetTicket() > 0 && config.ItemGachaConfigs.Any(prize => GetRemaining(prize) > 0)));

    /// <summary>
    /// Returns random letters for a run through a dungeon, or none if the event is not running or not unlocked.
    /// </summary>
    public IReadOnlyList<ResourceItem> GetDropLetters()
    {
        if (!IsOpen() || !Singleton.Of<UnlockFeatureService>().IsUnlocked(FeatureType.event_letter))
        {
            return [];
        }

        var random = Game.Current.Random;
        var letters = new int[random.Next(config.MinDropNumberLetter, config.MaxDropNumberLetter + 1)];
        for (var i = 0; i < letters.Length; i++)
        {
            letters[i] = LetterIds[random.Next(LetterIds.Count)];
        }

        return [.. letters.CountBy(static letter => letter)
            .Select(static letter => new ResourceItem(ResourceType.event_letter_letter, letter.Key, letter.Value))];
    }

    /// <summary>Adds letters that the player has found.</summary>
    public void OnGetLetter(ResourceItem letter)
    {
        // Begins a new season if the last one is over.
        OnCalculateEvent();
        PlayerEventLetterCollection.AddToCount(Collection.Letters, letter.ResourceId, letter.ResourceBigNumber.GetValueInInteger());
        SavePlayerCollection();
    }

    /// <summary>Exchanges all whole words for tickets.</summary>
    public ResultCode ExchangeTicket()
    {
        var wordCount = GetNumberCanExchange();
        if (wordCount == 0)
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        foreach (var letter in LetterIds)
        {
            PlayerEventLetterCollection.AddToCount(Collection.Letters, letter, -wordCount);
        }

        Collection.Ticket += wordCount;
        SavePlayerCollection();
        WorldMessenger.Pub(default(EventLetterOnExchangeMessage));
        return new ResultCodeWithRewards().WithLogicCode(
            LogicCode.SUCCESS, [new ResourceItem(ResourceType.event_letter_ticket, 0, wordCount)]);
    }

    /// <summary>Draws a random prize for a ticket. All prizes that are left in the pool have equal chances.</summary>
    public ResultCode GetItemGacha()
    {
        var pool = config.ItemGachaConfigs;
        if (pool.All(prize => GetRemaining(prize) == 0))
        {
            return new ResultCode().WithLogicCode(LogicCode.EVENT_LETTER_GET_ALL_ITEM_GACHA);
        }

        if (GetTicket() <= 0)
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        var drawnPrize = Game.Current.Random.PickWeighted(pool, prize => GetRemaining(prize));
        Collection.Ticket--;
        Collection.NumberGacha++;
        PlayerEventLetterCollection.AddToCount(Collection.ItemGacha, drawnPrize.Id, 1);
        SavePlayerCollection();
        var result = ResourceService.Give([drawnPrize.Reward], EarnSource.event_letter, "gacha", ResourceFromType.normal);
        WorldMessenger.Pub(default(EventLetterOnGachaMessage));
        return result;
    }

    /// <summary>Records that the player has looked at the letters.</summary>
    public void FirstShowEvent()
    {
        if (!Collection.FirstShowEvent)
        {
            Collection.FirstShowEvent = true;
            SavePlayerCollection();
        }
    }
}
