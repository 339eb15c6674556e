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
    private readonly Stage stage = new();

    public TutorialHandTests()
    {
        stage.Begin("en");
        stage.Wait(UIService.OpenScreenMainMenuAsync());
        PlayerService.QuestService.CheatMainQuest(60);
        ClosePopups();
    }

    private static TutorialService Tutorials => PlayerService.TutorialService;

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Hand_scrolls_to_a_target_that_is_out_of_view()
    {
        var weapons = PlayerService.GearService.Weapons;
        weapons.OnEarn(14, 1);
        Begin(TutorialFeatureType.item_tutorial, 2);
        var newcomer = new Newcomer(stage);
        for (var i = 0; i < 10 && !weapons.IsEquipped(14); i++)
        {
            newcomer.Act();
            stage.Seconds(1);
        }

        Assert.True(weapons.IsEquipped(14));

        // If the player scrolls away from the target, the hand scrolls back after a while.
        PlayerService.GearService.Armors.OnEarn(15, 1);
        stage.Until(static () => TutorialHand.Pointed is ButtonSheetUI);
        newcomer.Act();
        stage.Until(static () => TutorialHand.Pointed is global::Owned.OwnedElement);
        stage.Drag(new Vector2(540, 1200), new Vector2(540, 1700));
        stage.Seconds(1);
        Assert.Null(TutorialHand.Pointed);
        stage.Seconds(8);
        Assert.IsType<global::Owned.OwnedElement>(TutorialHand.Pointed);
    }

    [Fact]
    public void Step_to_equip_armor_waits_until_the_player_owns_one()
    {
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        PlayerService.GearService.Weapons.QuickEquip();
        Begin(TutorialFeatureType.item_tutorial, 3);
        Assert.Equal((false, null), (Tutorials.IsGuiding, TutorialHand.Pointed));
        PlayerService.GearService.Armors.OnEarn(1, 1);
        stage.Seconds(1);
        Assert.True(Tutorials.IsGuiding);
    }

    [Fact]
    public void Account_tutorial_is_skipped_and_reported_if_an_account_is_linked()
    {
        stage.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        stage.Platform.AccountChooser = new ScriptedChooser("Rose");
        Assert.Equal(LogicCode.SUCCESS, stage.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GOOGLE)).LogicCode);
        Begin(TutorialFeatureType.account_linking, 1);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.account_linking));
        var log = Path.Combine(stage.Game.Options.DataFolder, "events.log");
        stage.Wait(() =>
            File.Exists(log) && File.ReadAllText(log).Contains("\"tutorial_type\":14,\"step_id\":1", StringComparison.Ordinal));
    }

    [Fact]
    public void Ignored_hand_disappears_and_returns_with_the_next_input()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        Begin(TutorialFeatureType.relic_tutorial, 1);
        stage.Seconds(50);
        Assert.NotNull(TutorialHand.Pointed);
        stage.Seconds(15);
        Assert.Null(TutorialHand.Pointed);
        stage.Seconds(400);
        Assert.Null(TutorialHand.Pointed);
        ClickEmptySpace();
        Assert.NotNull(TutorialHand.Pointed);
    }

    [Fact]
    public void Dialog_waits_until_the_player_is_present()
    {
        Tutorials.SetPlayStoryGame();
        var collection = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;
        collection.DoneTutorials.AddRange(Enum.GetValues<TutorialFeatureType>().Where(static type => type != TutorialFeatureType.x2_speed));
        collection.CurrentTutorial.TutorialState = TutorialState.done;
        stage.Seconds(70);
        Tutorials.InitTutorials();
        stage.Seconds(5);
        Assert.Equal(0, UIController.ActivityTutorial.Count);
        ClickEmptySpace();
        Assert.NotNull(UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog));
    }

    [Fact]
    public void Hand_is_hidden_in_a_boss_fight_if_the_step_leaves_the_battle()
    {
        stage.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        Begin(TutorialFeatureType.gem_dungeon_tutorial, 1);
        Assert.NotNull(TutorialHand.Pointed);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_BOSS;
        stage.Seconds(0.5);
        Assert.Null(TutorialHand.Pointed);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        stage.Seconds(0.5);
        Assert.NotNull(TutorialHand.Pointed);
    }

    [Fact]
    public void Hand_is_hidden_while_another_view_covers_its_target()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        Begin(TutorialFeatureType.relic_tutorial, 1);
        Assert.NotNull(TutorialHand.Pointed);
        stage.Finish(UIController.ActivityTutorial.Show(
            ActivityType.activity_force_update, args: new ForceUpdateData("1.0.0", "1.1.0")));
        stage.Seconds(0.5);
        Assert.Null(TutorialHand.Pointed);
    }

    [Fact]
    public void Dialog_step_is_done_when_its_dialog_has_closed()
    {
        var isDone = false;
        var dialog = new TutorialData(TutorialType.show_dialog, (int)BoardPosition.top, 1) { ExtraContent = "tutorial_alchemy_dialog" };
        TutorialKinds.Find(dialog.TutorialType)!.Listen!(dialog, () => isDone = true);
        stage.Seconds(1);
        Assert.False(isDone);
        stage.Tap(Text(dialog.ExtraContent));
        stage.Seconds(0.5);
        Assert.True(isDone);
    }

    private void Begin(TutorialFeatureType tutorial, int step)
    {
        Tutorials.CheatTutorial(tutorial, step);
        Tutorials.InitTutorials();
        stage.Seconds(1);
    }

    // Clicks a point without any button.
    private void ClickEmptySpace()
    {
        stage.Tap(new Vector2(540, 700));
        stage.Seconds(1);
    }

    private void ClosePopups()
    {
        for (var i = 0; i < 5; i++)
        {
            stage.Seconds(1);
            stage.Wait(UIService.CloseAllModalsAsync());
        }
    }
}
