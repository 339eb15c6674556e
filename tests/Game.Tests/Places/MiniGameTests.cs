using Effect;
using MiniGame;
using MiniGame.Message;

namespace Game.Tests.Places;

public sealed class MiniGameTests : IDisposable
{
    private readonly TempFolder folder = new();
    private TestHost host;

    public MiniGameTests() => host = StartGame(new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc));

    private static MiniGameService Service => PlayerService.MiniGameService;

    private static MoneyService Money => PlayerService.MoneyService;

    private static int Torches
    {
        get => Money.GetMoney(MoneyType.mini_game_torch).GetValueInInteger();
        set => Money.SetMoney(MoneyType.mini_game_torch, new BigNumber(UnitType.normal, value));
    }

    private static IEnumerable<PlayerMiniGameWeb> UnclaimedWebs =>
        Service.GetMiniGameWebs().Values.Where(static web => web.HasUncollectedReward);

    public void Dispose()
    {
        host.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void Finding_all_rewards_of_a_floor_opens_the_next_one()
    {
        Assert.Equal((1, 30, 36, 12), (Service.GetFloor(), Torches, Service.GetMiniGameWebs().Count, UnclaimedWebs.Count()));
        var floors = new List<int>();
        WorldMessenger.Sub<MiniGameFloorUnlocked>(message => floors.Add(message.Floor));
        Torches = 100;
        var foundRewards = new List<ResourceItem>();
        var code = 0;
        while (code == LogicCode.SUCCESS)
        {
            Assert.Equal(12, Service.GetRewardClaimedCount() + UnclaimedWebs.Count());
            code = Service.OnClickWeb(UnclaimedWebs.First().Index, out _, out var rewards).LogicCode;
            foundRewards.AddRange(rewards);
        }

        Assert.Equal(LogicCode.MINI_GAME_UNLOCK_NEW_ROOM, code);
        Assert.Equal(FormatItems(foundRewards), FormatItems(Service.ClaimedRewards));
        Assert.DoesNotContain(foundRewards, static item => item.ResourceType == ResourceType.mini_game_chest);
        Assert.Equal([2], floors);
        Assert.Equal((2, 0), (Service.GetFloor(), Service.GetRewardClaimedCount()));
        Assert.All(Service.GetMiniGameWebs().Values, static web => Assert.False(web.IsOpened));

        static string[] FormatItems(IEnumerable<ResourceItem> items) =>
            [.. ResourceService.CombineResources(items).Select(static item => $"{item.ResourceId}: {item.ResourceBigNumber}").Order()];
    }

    [Fact]
    public void A_torch_opens_all_webs_up_to_each_edge_unless_a_reward_is_hidden_there()
    {
        for (var floor = 0; floor < 40; floor++)
        {
            var clickedCell = new Array2DIndex(floor % 6, floor / 6 % 6);
            var hiddenRewards = UnclaimedWebs.Select(static web => web.Index).ToHashSet();
            Torches = 100;
            if (Service.OnClickWeb(clickedCell, out var openedCells, out _).LogicCode == LogicCode.SUCCESS)
            {
                Assert.Equal(clickedCell, openedCells[^1]);
                foreach (var (rowStep, colStep) in ((int, int)[])[(0, -1), (0, 1), (-1, 0), (1, 0)])
                {
                    var cells = Enumerable.Range(1, 5)
                        .Select(step => new Array2DIndex(clickedCell.Row + (step * rowStep), clickedCell.Col + (step * colStep)))
                        .Where(static index => index.IsOnFloor).ToArray();
                    Assert.Equal(!cells.Any(hiddenRewards.Contains) ? cells.Length : 0, cells.Count(openedCells.Contains));
                }
            }

            while (Service.OnClickWeb(UnclaimedWebs.First().Index, out _, out _).LogicCode == LogicCode.SUCCESS)
            {
            }
        }
    }

    [Theory]
    [InlineData(MoneyType.mini_game_magic_wand, 3, 4, 11)]
    [InlineData(MoneyType.mini_game_light_sphere, 3, 4, 9)]
    [InlineData(MoneyType.mini_game_light_sphere, 0, 3, 6)]
    [InlineData(MoneyType.mini_game_light_sphere, 0, 0, 4)]
    public void A_tool_opens_the_highlighted_webs_and_costs_nothing_if_they_are_open(MoneyType tool, int row, int col, int cellCount)
    {
        var index = new Array2DIndex(row, col);
        Assert.InRange(UseTool(out _), LogicCode.MINI_GAME_NOT_ENOUGH_MAGIC_WAND, LogicCode.MINI_GAME_NOT_ENOUGH_LIGHT_SPHERE);
        Money.AddMoney(tool, 2);
        var highlightedCells = Service.ShowHighlight(tool, index, out var canOpen);
        Assert.Equal((cellCount, true), (highlightedCells.Count, canOpen));
        Assert.Equal(LogicCode.SUCCESS, UseTool(out var openedCells));
        Assert.Equal(highlightedCells, openedCells);
        Assert.All(highlightedCells, static cell => Assert.True(Service.IsOpenWeb(cell)));

        var toolsBefore = Money.GetMoney(tool);
        Assert.Equal(LogicCode.SUCCESS, UseTool(out _));
        Assert.Equal(toolsBefore, Money.GetMoney(tool));

        int UseTool(out IReadOnlyList<Array2DIndex> openedCells) => (tool == MoneyType.mini_game_magic_wand
            ? Service.OnUseMagicWand(index, out openedCells, out _)
            : Service.OnUseLightSphere(index, out openedCells, out _)).LogicCode;
    }

    [Fact]
    public void Clicks_that_are_refused_cost_no_torch()
    {
        Torches = 1;
        var cell = new Array2DIndex(2, 2);
        Assert.Equal(LogicCode.MINI_GAME_WEB_NOT_HAVE, Service.OnClickWeb(new Array2DIndex(6, 0), out _, out _).LogicCode);
        Assert.Equal(1, Torches);
        Service.OnClickWeb(cell, out _, out _);
        Torches = 0;
        Assert.Equal(LogicCode.MINI_GAME_WEB_ALREADY_OPENED, Service.OnClickWeb(cell, out _, out _).LogicCode);
        Assert.Equal(LogicCode.MINI_GAME_NOT_ENOUGH_TORCH, Service.OnClickWeb(UnclaimedWebs.First().Index, out _, out _).LogicCode);
    }

    /// <summary>The torches before, the seconds that pass, and the torches afterwards.</summary>
    [Theory]
    [InlineData(7, 899, 7)]
    [InlineData(7, 2300, 9)]
    [InlineData(28, 90_000, 30)]
    [InlineData(230, 90_000, 230)]
    [InlineData(7, -90_000, 7)]
    public void Torches_are_added_over_time_also_while_the_game_is_closed(int torchesBefore, int seconds, int torchesAfter)
    {
        Torches = torchesBefore;
        var result = Service.OnClickWeb(new Array2DIndex(2, 2), out _, out _);
        Torches = torchesBefore;
        var floor = DescribeFloor();
        RestartAfter(seconds);
        Assert.Equal((result.LogicCode, torchesAfter, floor), (LogicCode.SUCCESS, Torches, DescribeFloor()));

        // After the clock was ahead, the next torch takes no longer than usual.
        Assert.True(Service.GetRemainTimeToRegenKey() <= Service.GetKeyRegenTime());

        static string DescribeFloor() => string.Join(' ', Service.GetMiniGameWebs().Values.OrderBy(static web => $"{web.Index}")
            .Select(static web => $"{web.Index}{web.IsOpened}{web.HasReward}{web.Reward.ResourceId}"));
    }

    [Fact]
    public void A_higher_torch_limit_adds_torches_from_now_on()
    {
        Assert.False(Service.IsRegenKey());
        host.Now = host.Now.AddHours(9);
        var extraTorches = 2f;
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, () =>
            [new EffectData(EffectType.mini_game_key_limit, extraTorches, CalculationType.add, EffectTarget.hero)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        host.RunSeconds(5);
        Assert.Equal((32, 30, true), (Service.GetMaxKey(), Torches, Service.IsRegenKey()));
        host.Now = host.Now.AddMinutes(15);
        host.RunSeconds(5);
        Assert.Equal(31, Torches);
    }

    [Fact]
    public void Automatic_opening_goes_on_across_floors_until_stopped_or_out_of_torches()
    {
        // A bonus on ore applies to the reported rewards and to those that are given.
        Singleton.Of<EffectSources>().Add(new EffectSource(EffectGroup.others, static () =>
            [new EffectData(EffectType.ore_obtain_amount, 1, CalculationType.multiply_add, EffectTarget.hero)]));
        WorldMessenger.Pub(default(ReloadEffectMessage));
        Torches = 60;
        var (floors, report) = (0, (Floor: 0, Rewards: (IReadOnlyList<ResourceItem>)[]));
        var owner = host.Game.Interface.Add(new Box());
        var ore = Money.GetMoney(MoneyType.ore);
        owner.StartCoroutine(Service.AutoOpen(45, static () => false, () => floors++, (floor, rewards) => report = (floor, rewards)));
        host.RunSeconds(4);
        Assert.Equal((1, true), (report.Floor, floors > 0 && Service.GetFloor() == 1 + floors));
        Assert.Equal(ore + report.Rewards.Single(static item => item.ResourceId == (int)MoneyType.ore).ResourceBigNumber,
            Money.GetMoney(MoneyType.ore));

        var torchesBefore = Torches;
        owner.StartCoroutine(Service.AutoOpen(5, () => Torches <= torchesBefore - 2, static () => { }, (floor, _) => report = (floor, [])));
        host.RunSeconds(1);
        Assert.Equal(Service.GetFloor(), report.Floor);

        // With a limit above the number of torches, the run ends with the last torch.
        report = default;
        owner.StartCoroutine(
            Service.AutoOpen(int.MaxValue, static () => false, static () => { }, (floor, rewards) => report = (floor, rewards)));
        host.RunSeconds(20);
        Assert.Equal(0, Torches);
        Assert.NotEqual(0, report.Floor);
    }

    [Fact]
    public void A_dragged_tool_opens_webs_and_the_last_reward_leads_to_the_next_floor()
    {
        Money.AddMoney(MoneyType.mini_game_magic_wand, 1);
        host.RunUntilEnded(UIController.ActivitiesNotification.Show(ActivityType.activity_mini_game_short_reward));
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        var cells = host.Nodes().OfType<Array2DPoint>().ToArray();
        var tools = host.Nodes().OfType<ToggleButtonUI>().ToArray();

        // A tool that is dropped outside the board opens nothing. In the corner it opens a row and a column.
        host.Drag(tools[1].Center, new Vector2(540, 300));
        Assert.DoesNotContain(cells, static cell => cell.IsOpened);
        host.RunSeconds(1);
        host.Drag(tools[1].Center, cells[35].Center);
        Assert.Equal(11, cells.Count(static cell => cell.IsOpened));
        Assert.Equal(0, Money.GetMoney(MoneyType.mini_game_magic_wand).GetValueInInteger());

        // If the touch moves to another cell before it ends, that cell is opened.
        Torches = 100;
        host.Drag(cells[0].Center, cells[7].Center);
        Assert.True(Service.IsOpenWeb(new Array2DIndex(1, 1)) && cells[7].IsOpened);
        while (Service.GetFloor() == 1)
        {
            var rewardCell = UnclaimedWebs.First().Index;
            host.Click(cells[(rewardCell.Row * 6) + rewardCell.Col].Center);
        }

        host.Click(cells[35].Center);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.True(host.RunUntil(static () => UIController.Modals.CurrentKey == ModalType.modal_mini_game_clear_floor, 3));
        host.Click(Text(LocalizeConstant.NEXT_FLOOR));
        host.RunSeconds(2);
        Assert.DoesNotContain(cells, static cell => cell.IsOpened);
        host.Click(cells[14].Center);
        Assert.True(cells[14].IsOpened);
    }

    [Fact]
    public void Torches_can_be_selected_again_when_none_is_left()
    {
        Money.AddMoney(MoneyType.mini_game_magic_wand, 1);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        var cell = host.Nodes().OfType<Array2DPoint>().First();
        var tools = host.Nodes().OfType<ToggleButtonUI>().ToArray();
        Torches = 0;
        host.Click(tools[1].Center);
        host.Click(tools[0].Center);
        host.Click(cell.Center);
        host.RunSeconds(0.5);
        Assert.Equal((false, ModalType.modal_not_enough_torch), (cell.IsOpened, UIController.Modals.CurrentKey));
    }

    [Theory]
    [InlineData(540, 960)]
    [InlineData(432, 960)]
    public void Reward_toasts_do_not_block_clicks_on_the_board(int width, int height)
    {
        Torches = 100;
        host.Game.Canvas.Fit(width, height);
        host.RunUntilEnded(UIController.ActivitiesNotification.Show(ActivityType.activity_mini_game_short_reward));
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        UIService.ShowMiniGameRewards(
            [.. Enumerable.Range(1, 5).Select(static amount => new ResourceItem(ResourceType.money, (int)MoneyType.ore, amount))]);
        host.RunSeconds(0.5);
        Assert.All(host.Nodes().OfType<Array2DPoint>().ToArray()[12..18], cell =>
        {
            host.Click(cell.Center);
            Assert.True(cell.IsOpened);
        });
    }

    [Fact]
    public void Members_can_open_webs_automatically_and_see_the_result()
    {
        PlayerService.MembershipService.OnPurchaseMembershipPack();
        Service.SetLevelMiniGame(10);
        host.RunSeconds(1);
        host.RunUntilEnded(UIService.CloseAllModalsAsync());
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        host.Click("Auto");
        host.RunSeconds(1);
        host.Click(host.Labels().Last(static label => label.Text == "Auto climb").Center);
        host.RunSeconds(3);
        Assert.Equal(ModalType.modal_mini_game_auto_rewards, UIController.Modals.CurrentKey);
        Assert.True(Service.GetFloor() > 10 && host.Labels().Any(static label => label.Text == $"Floor {Service.GetFloor()}"));

        host.RunUntilEnded(UIService.CloseModalAsync());
        PlayerService.MoneyService.SetMoney(MoneyType.mini_game_torch, BigNumber.Zero);
        host.Click("Auto");
        host.RunSeconds(1);
        Assert.Equal(ModalType.modal_not_enough_torch, UIController.Modals.CurrentKey);
    }

    [Fact]
    public void Escape_stops_automatic_opening_and_shows_the_result()
    {
        Torches = 5000;
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_mini_game));
        ((ModalMiniGame)UIController.Modals.Current!).PlayAutoTower(5000);
        host.RunSeconds(1);
        host.Game.Input.PressBack();
        host.RunSeconds(1);
        Assert.Equal((ModalType.modal_mini_game_auto_rewards, 2), (UIController.Modals.CurrentKey, UIController.Modals.Count));
        Assert.InRange(Torches, 4900, 4990);
    }

    [Theory]
    [InlineData(1, 2, 12)]
    [InlineData(3, 9, 14)]
    [InlineData(10, 400, 22)]
    public void The_floor_limits_how_many_rewards_a_room_hides(int firstFloor, int lastFloor, int maxCount)
    {
        var config = MiniGameConfigData.Load(host.Game.Content);
        var rewardCounts = Enumerable.Range(0, 400)
            .Select(i => config.GetNewRandomRoom(firstFloor + (i % (lastFloor - firstFloor + 1)), Random.Shared).MaxReward)
            .Distinct();
        Assert.Equal(((int[])[12, 14, 18, 22]).TakeWhile(count => count <= maxCount), rewardCounts.Order());
    }

    private TestHost StartGame(DateTime now)
    {
        var newHost = new TestHost(folder, now: now);
        newHost.StartAsNewPlayer("en");
        _ = Service;
        return newHost;
    }

    private void RestartAfter(int seconds)
    {
        host.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        var now = host.Now.AddSeconds(seconds);
        host.Dispose();
        host = StartGame(now);
    }
}
