using Boards;
using Character;
using Effect;
using Research;
using Research.Message;

namespace Game.Tests.Growth;

public sealed class AlchemyTests : IDisposable
{
    private readonly TempFolder folder = new();
    private TestHost device;

    public AlchemyTests() => device = Start(new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc));

    private static AlchemyService Alchemy => PlayerService.AlchemyService;

    private static MoneyService Money => PlayerService.MoneyService;

    public void Dispose()
    {
        device.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_research_costs_ore_takes_its_time_and_then_raises_the_stats()
    {
        var learnedMessages = 0;
        WorldMessenger.Sub<ResearchBuffLearned>(() => learnedMessages++);
        SetMoney(MoneyType.ore, 39);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Alchemy.EnhanceResearch(1).LogicCode);
        SetMoney(MoneyType.ore, 200);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Alchemy.EnhanceResearch(2).LogicCode);
        Assert.Equal(LogicCode.SUCCESS, Alchemy.EnhanceResearch(1).LogicCode);
        Assert.Equal((160, 240), (GetMoney(MoneyType.ore), (int)Math.Ceiling(Alchemy.GetUpdateTimeRemain().Left.TotalSeconds)));
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Alchemy.EnhanceResearch(1).LogicCode);

        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        device.Now = device.Now.AddSeconds(238);

        // Other changes, such as new ore, don't interrupt the research.
        for (var i = 0; i < 5; i++)
        {
            SetMoney(MoneyType.ore, 160);
            device.RunSeconds(1);
        }

        Assert.Equal((1, 1, 1), (learnedMessages, Alchemy.GetTotalLevel(), Alchemy.GetResearchLevel(1)));
        Assert.Equal(1.03f, PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) / attack, 0.002f);
        Assert.Equal((1, null), (Alchemy.TakeFinishedResearchId(), Alchemy.TakeFinishedResearchId()));
        Assert.Equal((80, 480), ((int)Alchemy.GetUpdateCost(1).GetValueInDouble(), (int)Alchemy.GetUpdateTimeConfig(1).TotalSeconds));
        Assert.True(Alchemy.CanEnhance(2) && Alchemy.CanEnhance(25));
    }

    /// <summary>The parameters are the seconds that are left, and the price for finishing the research now.</summary>
    [Theory]
    [InlineData(59, 1)]
    [InlineData(60, 1)]
    [InlineData(61, 2)]
    [InlineData(90, 2)]
    public void Finishing_a_research_costs_gems_for_each_started_minute(int seconds, int gems)
    {
        BeginResearch();
        device.Now = device.Now.AddSeconds(240 - seconds) - TimeSpan.FromMilliseconds(1);
        Assert.Equal(gems, Alchemy.GetCostReduceTime());
        SetMoney(MoneyType.gem, gems - 1);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Alchemy.ReduceTimeByGem().LogicCode);
        SetMoney(MoneyType.gem, gems + 7);
        Assert.Equal(LogicCode.SUCCESS, Alchemy.ReduceTimeByGem().LogicCode);
        Assert.Equal(7, GetMoney(MoneyType.gem));
        SetMoney(MoneyType.gem, 500);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Alchemy.ReduceTimeByGem().LogicCode);
        Assert.Equal((1, 500), (Alchemy.GetTotalLevel(), GetMoney(MoneyType.gem)));
    }

    [Fact]
    public void An_ad_shortens_a_research_by_an_hour()
    {
        Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
        Alchemy.CheatLearn(60);
        SetMoney(MoneyType.ore, 1_000_000);
        Alchemy.EnhanceResearch(Alchemy.Board.Nodes.First(static node => Alchemy.CanEnhance(node.Id)).Id);
        var (timeBefore, adsBefore) = (Alchemy.GetUpdateTimeRemain().Left, Alchemy.Ads.AdsLeft);
        Alchemy.ReduceTimeByAd(static _ => { });
        Assert.Equal(
            (60, adsBefore - 1),
            ((int)Math.Round((timeBefore - Alchemy.GetUpdateTimeRemain().Left).TotalMinutes), Alchemy.Ads.AdsLeft));
    }

    [Fact]
    public void A_research_continues_while_the_game_is_closed_and_the_clock_is_set_back()
    {
        BeginResearch();
        RestartAfter(TimeSpan.FromDays(-30));
        Assert.InRange(Alchemy.GetUpdateTimeRemain().Left.TotalSeconds, 238, 240);
        RestartAfter(TimeSpan.FromSeconds(300));
        device.RunSeconds(2);
        Assert.Equal((1, false), (Alchemy.GetTotalLevel(), Alchemy.IsHasResearchUpdate(out _)));
        RestartAfter(TimeSpan.Zero);
        Assert.Contains(PlayerService.EffectService.GetEffectData(EffectType.stat_change), static effect => effect.EffectValue == 0.03f);
        Assert.Equal(1, Alchemy.TakeFinishedResearchId());
    }

    [Fact]
    public void Each_finished_level_is_shown_once_while_the_alchemy_modal_is_open()
    {
        BeginResearch();
        device.Now = device.Now.AddMinutes(5);
        device.RunSeconds(2);
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_alchemy));
        device.RunSeconds(1);
        Assert.Equal(ModalType.modal_alchemy_completed, UIController.Modals.CurrentKey);
        device.RunUntilEnded(UIService.CloseModalAsync());
        BeginResearch();
        device.RunSeconds(1);
        Assert.Equal(ModalType.modal_alchemy, UIController.Modals.CurrentKey);
        device.Now = device.Now.AddMinutes(9);
        device.RunSeconds(2);
        Assert.Equal((ModalType.modal_alchemy_completed, 2), (UIController.Modals.CurrentKey, UIController.Modals.Count));
    }

    [Fact]
    public void A_finished_research_is_shown_after_other_modals_are_closed()
    {
        BeginResearch();
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_alchemy));
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_not_enough_ore));
        device.Now = device.Now.AddMinutes(5);
        device.RunSeconds(2);
        Assert.Equal(ModalType.modal_not_enough_ore, UIController.Modals.CurrentKey);
        device.RunUntilEnded(UIService.CloseModalAsync());
        device.RunSeconds(1);
        Assert.Equal(ModalType.modal_alchemy_completed, UIController.Modals.CurrentKey);
    }

    [Fact]
    public void The_ad_button_is_enabled_on_a_new_day_while_the_modal_is_open()
    {
        device.Now = device.Now.Date.AddDays(1).AddMinutes(-1);
        BeginResearch();
        for (var left = Alchemy.Ads.AdsLeft; left > 0; left--)
        {
            Alchemy.Ads.CountWatchedAd();
        }

        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_alchemy));
        var button = device.Nodes().OfType<AdsButtonUI>().Single();
        Assert.True(button.IsGrey);
        device.Now = device.Now.AddMinutes(2);
        device.RunSeconds(2);
        Assert.False(button.IsGrey);
    }

    [Fact]
    public void The_highest_level_is_shown_only_while_no_research_is_in_progress()
    {
        Alchemy.CheatLearn(60);
        SetMoney(MoneyType.ore, 1_000_000);
        SetMoney(MoneyType.gem, 1_000_000);
        Alchemy.EnhanceResearch(Alchemy.Board.Nodes.First(static node => Alchemy.CanEnhance(node.Id)).Id);
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_alchemy));
        device.Nodes().OfType<NodeElement>().First().Clicked!();
        Assert.Empty(device.Nodes().OfType<MaxLevelLabel>());
        Alchemy.ReduceTimeByGem();
        Assert.Single(device.Nodes().OfType<MaxLevelLabel>());
    }

    [Fact]
    public void Researches_depend_on_the_column_before_and_give_the_planned_bonuses()
    {
        var nodes = Alchemy.Board.Nodes;
        Assert.Equal((28, 10), (nodes.Count, nodes.GroupBy(static node => node.Line).Count()));
        Assert.All(nodes.Skip(1), node => Assert.Equal(
            node.Line - 1, nodes.Single(other => other.Id == Assert.Single(node.Requires).Id).Line));
        Alchemy.CheatLearn(int.MaxValue);
        Assert.Equal(152, Alchemy.GetTotalLevel());
        Assert.All((StatType[])[StatType.attack, StatType.health], static stat => Assert.Equal(
            1.98f,
            Alchemy.GetAllEffects().Where(effect => effect.EffectType == EffectType.stat_change && effect.EffectTargetId == (int)stat)
                .Sum(static effect => effect.EffectValue), 0.001f));
    }

    [Fact]
    public void A_double_click_on_the_research_button_does_not_finish_it_for_gems()
    {
        SetMoney(MoneyType.ore, 80);
        SetMoney(MoneyType.gem, 5000);
        device.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_alchemy));
        device.RunSeconds(1);
        var button = device.Nodes().OfType<SpentButtonUI>().Single(static button => button.Text == "Research");
        var position = button.ToCanvas(button.Extent * new Vector2(0.75f, 0.5f));
        for (var i = 0; i < 4; i++)
        {
            device.Click(position);
            device.RunSeconds(0.02);
        }

        Assert.Equal((true, 5000), (Alchemy.IsHasResearchUpdate(out _), GetMoney(MoneyType.gem)));
    }

    private static void BeginResearch()
    {
        SetMoney(MoneyType.ore, 80);
        Assert.Equal(LogicCode.SUCCESS, Alchemy.EnhanceResearch(1).LogicCode);
    }

    private static void SetMoney(MoneyType type, int amount) => Money.SetMoney(type, new BigNumber(UnitType.normal, amount));

    private static int GetMoney(MoneyType type) => Money.GetMoney(type).GetValueInInteger();

    private TestHost Start(DateTime now)
    {
        var host = new TestHost(folder, now: now);
        host.StartAsNewPlayer("en");
        _ = PlayerService.EffectService;
        return host;
    }

    private void RestartAfter(TimeSpan closedTime)
    {
        device.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        var now = device.Now + closedTime;
        device.Dispose();
        device = Start(now);
    }
}
