using Direction;
using Direction.Message;
using Player;

namespace Game.Tests.Growth;

/// <summary>Tests the sheets of heroes and mastery by clicks, as a player uses them.</summary>
public sealed class HeroSheetTests : IDisposable
{
    private readonly TestHost host = new();

    public HeroSheetTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(60);
        host.RunUntilEnded(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
    }

    private static HeroService Heroes => PlayerService.HeroService;

    private static MoneyService Money => PlayerService.MoneyService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Holding_the_button_spends_all_shards_and_the_next_click_offers_more()
    {
        Money.AddMoney(MoneyType.exp_shard, 4);
        OpenSheet(SheetType.sheet_character);

        host.Hold("Level up", 3);

        Assert.Equal((0, 4), (Money.GetMoney(MoneyType.exp_shard).GetValueInInteger(), Heroes.GetHeroLevel(101)));
        Assert.Null(UIController.Modals.Current);
        host.Click("Level up");
        host.RunSeconds(1);
        Assert.IsType<ModalNotEnoughExpShard>(UIController.Modals.Current);
        host.Click("Go");
        host.RunSeconds(1);
        Assert.IsType<MiniGame.ModalMiniGame>(UIController.Modals.Current);
    }

    [Fact]
    public void Holding_the_button_stops_when_the_hero_must_ascend()
    {
        Heroes.CheatLevelHero(101, 19);
        Money.AddMoney(MoneyType.exp_shard, 100);
        Money.AddMoney(MoneyType.elder_stone, 5);
        OpenSheet(SheetType.sheet_character);

        host.Hold("Level up", 3);
        Assert.Equal((20, null), (Heroes.GetHeroLevel(101), UIController.Modals.Current));
        Assert.DoesNotContain(host.Labels(), static label => label.Text == "Level up");
        host.Click("Ascend");
        host.RunSeconds(0.5);
        host.Click("Ascend");
        host.RunSeconds(1);

        Assert.Equal((21, 0), (Heroes.GetHeroLevel(101), Money.GetMoney(MoneyType.elder_stone).GetValueInInteger()));
        Assert.IsType<ModalAscension>(UIController.Modals.Current);
        host.RunSeconds(3);
        Assert.Null(UIController.Modals.Current);
        Assert.Contains(host.Labels(), static label => label.Text == "Level up");
    }

    [Fact]
    public void A_hero_can_be_bought_for_gems_and_equipped()
    {
        Money.AddMoney(MoneyType.gem, 1500);
        OpenSheet(SheetType.sheet_character);
        host.Click(host.Nodes().OfType<HeroChangeHeroItem>().ElementAt(2).Center);
        host.Click("Invite");
        host.RunSeconds(0.5);
        host.Click("OK");
        host.RunSeconds(0.5);

        Assert.Equal((0, true), (Money.GetMoney(MoneyType.gem).GetValueInInteger(), Heroes.IsHeroOwned(103)));
        Assert.Equal(2, PlayerService.MasteryService.GetMasterPoint());
        host.Click("Choose");
        Assert.Equal(103, Heroes.GetHeroUsing());
        Assert.Contains(host.Labels(), static label => label.Text == "In battle");
    }

    /// <summary>
    /// A missing hero has either a button that leads to it, or a hint about it, never both or none.
    /// </summary>
    [Fact]
    public void Every_missing_hero_shows_how_to_get_it()
    {
        OpenSheet(SheetType.sheet_character);
        foreach (var (index, hero) in Heroes.HeroConfigData.GetAllHeroesDetails().Index().Skip(1).Where(static hero => !hero.Item.CanBuy))
        {
            host.Click(host.Nodes().OfType<HeroChangeHeroItem>().ElementAt(index).Center);
            var source = HeroSource.Find(hero.UnlockCondition)!;
            var texts = host.Labels().Select(static label => label.Text).ToArray();
            var hintCount = texts.Count(text => text == Text(source.HintKey) || text == "On the way");
            Assert.Equal(source.IsAvailable(hero.Id) ? 0 : 1, hintCount);
            Assert.Equal(source.IsAvailable(hero.Id), texts.Contains(Text(source.NameKey)) && hintCount == 0);
        }
    }

    /// <summary>In a wide window, quests can be claimed beside the open sheet.</summary>
    [Fact]
    public void A_feature_that_unlocks_beside_the_open_sheet_offers_its_hero()
    {
        PlayerService.QuestService.CheatMainQuest(41);
        OpenSheet(SheetType.sheet_character);
        host.Click(host.Nodes().OfType<HeroChangeHeroItem>().ElementAt(3).Center);
        Assert.DoesNotContain(host.Labels(), static label => label.Text == "Season pass");

        PlayerService.QuestService.CheatMainQuest(42);

        Assert.Contains(host.Labels(), static label => label.Text == "Season pass");
    }

    [Theory]
    [InlineData(DirectionType.none, 120, false)]
    [InlineData(DirectionType.summon, 3, false)]
    [InlineData(DirectionType.summon, 4, true)]
    [InlineData(DirectionType.enhance_stat, 1, true)]
    public void A_direction_is_available_once_its_feature_is_unlocked(DirectionType direction, int quest, bool isAvailable)
    {
        PlayerService.QuestService.CheatMainQuest(quest);

        Assert.Equal(isAvailable, DirectionService.CanGoto(direction));
    }

    [Fact]
    public void Mastery_points_can_be_spent_and_reset()
    {
        PlayerService.MasteryService.OnEarnNewMasteryPoint(10);
        Money.AddMoney(MoneyType.gem, 50);
        OpenSheet(SheetType.sheet_mastery);

        // With the point that the player had before, there are 11. A button that is held down spends all of them.
        host.Hold("Learn for 1", 4);
        Assert.Equal(11, PlayerService.MasteryService.Mastery.NodeBoard.GetLevel(1));
        host.Click("High mastery");
        Assert.Contains(host.Labels(), static label => label.Text == "Opens when a hero passes level 100.");
        host.Click("Reset");
        host.RunSeconds(0.5);
        host.Click("OK");
        host.RunSeconds(0.5);

        Assert.Equal((0, 11), (PlayerService.MasteryService.Mastery.NodeBoard.GetLevel(1), PlayerService.MasteryService.GetMasterPoint()));
    }

    /// <summary>The first node has 30 levels.</summary>
    [Theory]
    [InlineData(11, 11)]
    [InlineData(50, 30)]
    public void Holding_the_button_learns_a_node_as_far_as_possible_and_stops_without_a_message(int points, int level)
    {
        var mastery = PlayerService.MasteryService.Mastery;
        mastery.OnEarnNewPoint(points - mastery.Points);
        OpenSheet(SheetType.sheet_mastery);

        host.Game.Input.Down(host.Labels().Last(static label => label.Text == "Learn for 1").Center);

        Assert.False(host.RunUntil(
            () => host.Labels().Any(static label => label.Text.StartsWith("Not enough", StringComparison.Ordinal)), 3));
        Assert.Equal((level, points - level), (mastery.NodeBoard.GetLevel(1), mastery.Points));
    }

    private void OpenSheet(SheetType sheet)
    {
        WorldMessenger.Pub(new GotoHeroMessage(sheet, -1));
        host.RunSeconds(1);
    }
}
