using Authentication;
using FirebaseBackend;
using Game.Tests.Player;
using Gameplay;
using Gameplay.Campaign;
using Login;
using Tutorial;
using UI.Model;
using Workbench;

namespace Game.Tests.Home;

/// <summary>Tests when the pointing hand appears in tutorials, and what it points at.</summary>
public sealed class TutorialHandTests : IDisposable
{
    private readonly TestHost host = new();

    public TutorialHandTests()
    {
        host.StartAsNewPlayer("en");
        host.Wait(UIService.OpenScreenMainMenuAsync());
        PlayerService.QuestService.CheatMainQuest(60);
        ClosePopups();
    }

    private static TutorialService Tutorials => PlayerService.TutorialService;

    public void Dispose() => host.Dispose();

    [Fact]
    public void Tutorial_hand_scrolls_to_a_target_that_is_out_of_view()
    {
        var weapons = PlayerService.GearService.Weapons;
        weapons.OnEarn(14, 1);
        BeginTutorial(TutorialFeatureType.item_tutorial, 2);
        var newcomer = new Newcomer(host);
        for (var i = 0; i < 10 && !weapons.IsEquipped(14); i++)
        {
            newcomer.ClickTarget();
            host.RunSeconds(1);
        }

        Assert.True(weapons.IsEquipped(14));

        // If the player scrolls away from the target, the hand scrolls back after a while.
        PlayerService.GearService.Armors.OnEarn(15, 1);
        host.RunUntil(static () => TutorialHand.Target is ButtonSheetUI);
        newcomer.ClickTarget();
        host.RunUntil(static () => TutorialHand.Target is global::Owned.OwnedElement);
        host.Drag(new Vector2(540, 1200), new Vector2(540, 1700));
        host.RunSeconds(1);
        Assert.Null(TutorialHand.Target);
        host.RunSeconds(8);
        Assert.IsType<global::Owned.OwnedElement>(TutorialHand.Target);
    }

    [Fact]
    public void Step_to_equip_armor_waits_until_the_player_owns_one()
    {
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        PlayerService.GearService.Weapons.QuickEquip();
        BeginTutorial(TutorialFeatureType.item_tutorial, 3);
        Assert.Equal((false, null), (Tutorials.IsGuiding, TutorialHand.Target));
        PlayerService.GearService.Armors.OnEarn(1, 1);
        host.RunSeconds(1);
        Assert.True(Tutorials.IsGuiding);
    }

    [Fact]
    public void Account_tutorial_is_skipped_and_reported_if_an_account_is_linked()
    {
        host.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        host.Platform.AccountChooser = new ScriptedChooser("Rose");
        Assert.Equal(LogicCode.SUCCESS, host.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GOOGLE)).LogicCode);
        BeginTutorial(TutorialFeatureType.account_linking, 1);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.account_linking));
        var eventLog = Path.Combine(host.Game.Options.DataFolder, "events.log");
        host.Wait(() =>
            File.Exists(eventLog) && File.ReadAllText(eventLog).Contains("\"tutorial_type\":14,\"step_id\":1", StringComparison.Ordinal));
    }

    [Fact]
    public void Ignored_tutorial_hand_disappears_and_returns_with_the_next_input()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        BeginTutorial(TutorialFeatureType.relic_tutorial, 1);
        host.RunSeconds(50);
        Assert.NotNull(TutorialHand.Target);
        host.RunSeconds(15);
        Assert.Null(TutorialHand.Target);
        host.RunSeconds(400);
        Assert.Null(TutorialHand.Target);
        ClickEmptySpace();
        Assert.NotNull(TutorialHand.Target);
    }

    [Fact]
    public void Tutorial_dialog_waits_until_the_player_is_present()
    {
        Tutorials.SetPlayStoryGame();
        var collection = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;
        collection.DoneTutorials.AddRange(Enum.GetValues<TutorialFeatureType>().Where(static type => type != TutorialFeatureType.x2_speed));
        collection.CurrentTutorial.TutorialState = TutorialState.done;
        host.RunSeconds(70);
        Tutorials.InitTutorials();
        host.RunSeconds(5);
        Assert.Equal(0, UIController.ActivityTutorial.Count);
        ClickEmptySpace();
        Assert.NotNull(UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog));
    }

    [Fact]
    public void Tutorial_hand_is_hidden_in_a_boss_fight_if_the_step_leaves_the_battle()
    {
        host.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        BeginTutorial(TutorialFeatureType.gem_dungeon_tutorial, 1);
        Assert.NotNull(TutorialHand.Target);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_BOSS;
        host.RunSeconds(0.5);
        Assert.Null(TutorialHand.Target);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        host.RunSeconds(0.5);
        Assert.NotNull(TutorialHand.Target);
    }

    [Fact]
    public void Tutorial_hand_is_hidden_while_another_view_covers_its_target()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        BeginTutorial(TutorialFeatureType.relic_tutorial, 1);
        Assert.NotNull(TutorialHand.Target);
        host.RunUntilEnded(UIController.ActivityTutorial.Show(
            ActivityType.activity_force_update, args: new ForceUpdateData("1.0.0", "1.1.0")));
        host.RunSeconds(0.5);
        Assert.Null(TutorialHand.Target);
    }

    [Fact]
    public void Tutorial_step_with_a_dialog_is_done_when_the_dialog_has_closed()
    {
        var isDone = false;
        var dialog = new TutorialData(TutorialType.show_dialog, (int)BoardPosition.top, 1) { ExtraContent = "tutorial_alchemy_dialog" };
        TutorialKinds.Find(dialog.TutorialType)!.Listen!(dialog, () => isDone = true);
        host.RunSeconds(1);
        Assert.False(isDone);
        host.Click(Text(dialog.ExtraContent));
        host.RunSeconds(0.5);
        Assert.True(isDone);
    }

    private void BeginTutorial(TutorialFeatureType tutorial, int step)
    {
        Tutorials.CheatTutorial(tutorial, step);
        Tutorials.InitTutorials();
        host.RunSeconds(1);
    }

    // Clicks a point without any button.
    private void ClickEmptySpace()
    {
        host.Click(new Vector2(540, 700));
        host.RunSeconds(1);
    }

    private void ClosePopups()
    {
        for (var i = 0; i < 5; i++)
        {
            host.RunSeconds(1);
            host.Wait(UIService.CloseAllModalsAsync());
        }
    }
}
