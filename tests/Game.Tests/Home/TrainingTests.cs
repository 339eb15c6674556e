using Character;
using Direction.Message;
using Tutorial;
using Tutorial.Message;

namespace Game.Tests.Home;

public sealed class TrainingTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void Holding_a_stat_button_longer_buys_more_levels_at_once()
    {
        OpenTraining(new BigNumber(UnitType.ZZ, 900));
        HoldStatButton(StatType.attack);

        // One click at once, one after half a second, then twenty a second.
        host.RunSeconds(0.5 + (98 * 0.05));
        Assert.Equal(101, GetLevel(StatType.attack));
        host.RunSeconds(0.05);
        Assert.Equal(111, GetLevel(StatType.attack));
        host.RunSeconds(899 * 0.05);
        Assert.Equal(9101, GetLevel(StatType.attack));
        host.RunSeconds(0.05);
        Assert.Equal(9201, GetLevel(StatType.attack));

        host.Game.Input.Up(default);
        host.RunFrames(2);
        HoldStatButton(StatType.attack);
        Assert.Equal(9202, GetLevel(StatType.attack));
    }

    [Fact]
    public void Held_stat_button_stops_when_the_gold_has_run_out()
    {
        OpenTraining(new BigNumber(UnitType.normal, 12));
        HoldStatButton(StatType.attack);
        host.RunSeconds(2);
        Assert.Equal(3, GetLevel(StatType.attack));

        // Once the gold has run out, a button that is still held does not spend new gold.
        PlayerService.MoneyService.AddMoney(MoneyType.gold, 1000);
        host.RunSeconds(1);
        Assert.Equal(3, GetLevel(StatType.attack));
    }

    [Fact]
    public void Stat_at_its_maximum_moves_to_the_end_and_ends_the_held_click()
    {
        OpenTraining(new BigNumber(UnitType.ZZ, 900));
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, 199);
        HoldStatButton(StatType.attack_speed);
        var levels = PlayerService.PlayerStatsService.GetStatLevel();
        Assert.Equal(200, levels[StatType.attack_speed]);
        host.RunSeconds(2);
        Assert.Equal(levels, PlayerService.PlayerStatsService.GetStatLevel());
        Assert.Equal(StatType.attack_speed, StatRows()[^1].StatType);
    }

    [Fact]
    public void Training_panel_changes_the_camera_and_restores_it_when_closed()
    {
        var camera = host.Game.World.Camera;
        camera.LookAhead = 0.1f;
        OpenTraining(BigNumber.One);
        Assert.NotEqual(0.1f, camera.LookAhead);
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(0.5);
        Assert.Equal((0.1f, Board.FramingWithoutSkills.GroundLine), (camera.LookAhead, camera.GroundLine));
        Assert.Empty(StatRows());

        // If the panel is closed while it opens, only its closing is reported, and the camera is as before.
        var panel = host.Nodes().OfType<EnhanceStatsManager>().Single();
        var closedCount = 0;
        WorldMessenger.Sub<EnhanceStatsClosed>(() => closedCount++);
        panel.ToggleSheetEnhanceStats(true);
        host.RunSeconds(0.1);
        panel.ToggleSheetEnhanceStats(false);
        host.RunSeconds(1);
        Assert.Equal((1, 0.1f), (closedCount, camera.LookAhead));
    }

    [Fact]
    public void Tutorial_hand_points_at_the_stat_of_the_main_quest_until_it_is_trained()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        Assert.True(TutorialHand.IsPointing(ToggleTraining()));

        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack, 3);
        ToggleTraining();
        Assert.False(TutorialHand.IsPointing(ToggleTraining()));

        SheetEnhanceStats ToggleTraining()
        {
            host.Click("Training");
            host.RunSeconds(1);
            return host.Nodes().OfType<SheetEnhanceStats>().SingleOrDefault()!;
        }
    }

    [Fact]
    public void Tutorial_hand_points_at_the_stat_that_unlocks_the_one_of_the_quest()
    {
        OpenTraining(new BigNumber(UnitType.ZZ, 900));
        PlayerService.PlayerStatsService.CheatStatLevel(StatType.attack_speed, 199);
        Assert.Equal(StatType.attack_speed, GoToTripleShot());

        HoldStatButton(StatType.attack_speed);
        host.Game.Input.Up(default);
        host.RunFrames(2);
        Assert.Null(TutorialHand.Target);
        Assert.Equal(StatType.double_shot, GoToTripleShot());

        StatType GoToTripleShot()
        {
            WorldMessenger.Pub(new GoToEnhanceMessage((int)StatType.triple_shot));
            host.RunSeconds(0.5);
            return StatRows().Single(static row => row.UpgradeButton == TutorialHand.Target).StatType;
        }
    }

    [Fact]
    public void Training_panel_replaces_an_open_sheet_beside_the_battle()
    {
        host.StartAsNewPlayer("en");
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Game.Canvas.Fit(1900, 1030);
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        host.RunSeconds(1);
        Assert.False(UIService.IsInMainMenu);
        host.Click("Training");
        host.RunSeconds(1);
        Assert.Equal((true, true), (UIService.IsInMainMenu, host.Nodes().OfType<EnhanceStatsManager>().Single().IsOpen));
    }

    private static int GetLevel(StatType stat) => PlayerService.PlayerStatsService.GetStatLevel(stat);

    private UiStatRowElement[] StatRows() => [.. host.Nodes().OfType<UiStatRowElement>()];

    private void OpenTraining(BigNumber gold)
    {
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        PlayerService.MoneyService.SetMoney(MoneyType.gold, gold);
        WorldMessenger.Pub(new GoToEnhanceMessage(-1));
        host.RunSeconds(0.5);
    }

    private void HoldStatButton(StatType stat)
    {
        host.Game.Interface.UpdateLayout();
        host.Game.Input.Down(Array.Find(StatRows(), row => row.StatType == stat)!.UpgradeButton.Center);
        host.RunFrames(1);
    }
}
