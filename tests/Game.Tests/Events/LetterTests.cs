using EventLetter;
using Events;

namespace Game.Tests.Events;

public sealed class LetterTests : IDisposable
{
    private readonly Stage stage = new();

    public LetterTests()
    {
        stage.Begin("en");
        PlayerService.EventService.CheatSeasons(7, EventType.event_letter);
    }

    private static EventLetterService Letters => PlayerService.EventService.EventLetterService;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_dungeon_drops_one_to_three_letters_while_the_event_runs_for_the_player()
    {
        Assert.Empty(Letters.GetDropLetters());
        PlayerService.QuestService.CheatMainQuest(67);
        var drops = Enumerable.Range(0, 200).Select(static _ => Letters.GetDropLetters()).ToArray();
        Assert.Equal([1, 2, 3], drops.Select(Count).Distinct().Order());
        Assert.Equal(
            EventLetterService.Word, drops.SelectMany(static drop => drop).Select(static letter => letter.ResourceId).Distinct().Order());
        stage.Now = stage.Now.AddDays(8);
        PlayerService.EventService.CheatSeasons(7, EventType.event_login);
        Assert.Empty(Letters.GetDropLetters());

        static int Count(IReadOnlyList<ResourceItem> drop) => drop.Sum(static letter => letter.ResourceBigNumber.GetValueInInteger());
    }

    [Fact]
    public void Whole_words_become_tickets()
    {
        int[] held = [3, 2, 5, 2, 4, 6, 2, 0];
        Give(held);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Letters.ExchangeTicket().LogicCode);
        Give([0, 0, 0, 0, 0, 0, 0, 9]);
        Assert.Equal(LogicCode.SUCCESS, Letters.ExchangeTicket().LogicCode);
        Assert.Equal(2, Letters.GetTicket());
        Assert.Equal([1, 0, 3, 0, 2, 4, 0, 7], EventLetterService.Word.Select(Letters.GetLetterQuantity));
    }

    [Fact]
    public void The_pool_ends_after_each_prize_came_as_often_as_it_lay_there()
    {
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Letters.GetItemGacha().LogicCode);
        Give([30, 30, 30, 30, 30, 30, 30, 30]);
        Letters.ExchangeTicket();
        for (var left = Letters.MaxNumberGacha(); left > 0; left--)
        {
            Assert.Equal(left, Letters.GetItemGachaConfigs().Sum(Letters.GetRemaining));
            Assert.Equal(LogicCode.SUCCESS, Letters.GetItemGacha().LogicCode);
        }

        Assert.Equal(LogicCode.EVENT_LETTER_GET_ALL_ITEM_GACHA, Letters.GetItemGacha().LogicCode);
        Assert.Equal(6, Letters.GetTicket());
        Assert.Equal(150, PlayerService.MoneyService.GetMoney(MoneyType.ore).GetValueInInteger());
    }

    private static void Give(int[] quantities)
    {
        for (var i = 0; i < quantities.Length; i++)
        {
            ResourceService.AddAll(
                [new ResourceItem(ResourceType.event_letter_letter, i + 1, quantities[i])], Tracking.EarnSource.event_letter, "",
                ResourceFromType.normal);
        }
    }
}
