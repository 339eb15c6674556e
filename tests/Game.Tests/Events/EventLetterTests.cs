using EventLetter;
using Events;

namespace Game.Tests.Events;

public sealed class EventLetterTests : IDisposable
{
    private readonly TestHost host = new();

    public EventLetterTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.EventService.CheatSeasons(7, EventType.event_letter);
    }

    private static EventLetterService Service => PlayerService.EventService.EventLetterService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Dungeons_drop_one_to_three_letters_only_while_the_event_is_open()
    {
        Assert.Empty(Service.GetDropLetters());
        PlayerService.QuestService.CheatMainQuest(131);
        var drops = Enumerable.Range(0, 200).Select(static _ => Service.GetDropLetters()).ToArray();
        Assert.Equal([1, 2, 3], drops.Select(CountLetters).Distinct().Order());
        Assert.Equal(
            EventLetterService.LetterIds,
            drops.SelectMany(static drop => drop).Select(static letter => letter.ResourceId).Distinct().Order());
        host.Now = host.Now.AddDays(8);
        PlayerService.EventService.CheatSeasons(7, EventType.event_login);
        Assert.Empty(Service.GetDropLetters());

        static int CountLetters(IReadOnlyList<ResourceItem> drop) =>
            drop.Sum(static letter => letter.ResourceBigNumber.GetValueInInteger());
    }

    [Fact]
    public void Whole_words_are_exchanged_for_tickets()
    {
        int[] ownedLetters = [3, 2, 5, 2, 4, 6, 2, 0];
        GiveLetters(ownedLetters);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Service.ExchangeTicket().LogicCode);
        GiveLetters([0, 0, 0, 0, 0, 0, 0, 9]);
        Assert.Equal(LogicCode.SUCCESS, Service.ExchangeTicket().LogicCode);
        Assert.Equal(2, Service.GetTicket());
        Assert.Equal([1, 0, 3, 0, 2, 4, 0, 7], EventLetterService.LetterIds.Select(Service.GetLetterQuantity));
    }

    [Fact]
    public void Each_prize_is_drawn_as_often_as_the_pool_contains_it()
    {
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Service.GetItemGacha().LogicCode);
        GiveLetters([30, 30, 30, 30, 30, 30, 30, 30]);
        Service.ExchangeTicket();
        for (var prizesLeft = Service.MaxNumberGacha(); prizesLeft > 0; prizesLeft--)
        {
            Assert.Equal(prizesLeft, Service.GetItemGachaConfigs().Sum(Service.GetRemaining));
            Assert.Equal(LogicCode.SUCCESS, Service.GetItemGacha().LogicCode);
        }

        Assert.Equal(LogicCode.EVENT_LETTER_GET_ALL_ITEM_GACHA, Service.GetItemGacha().LogicCode);
        Assert.Equal(6, Service.GetTicket());
        Assert.Equal(150, PlayerService.MoneyService.GetMoney(MoneyType.ore).GetValueInInteger());
    }

    private static void GiveLetters(int[] quantities)
    {
        for (var i = 0; i < quantities.Length; i++)
        {
            ResourceService.AddAll(
                [new ResourceItem(ResourceType.event_letter_letter, i + 1, quantities[i])], Tracking.EarnSource.event_letter, "",
                ResourceFromType.normal);
        }
    }
}
