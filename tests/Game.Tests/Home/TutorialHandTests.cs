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

/// <summary>Tests when the hand of the tutorials appears, and what it points at.</summary>
public sealed class TutorialHandTests : IDisposable
{
    private readonly Stage device = new();

    public TutorialHandTests()
    {
        device.Begin("en");
        device.Wait(UIService.OpenScreenMainMenuAsync());
        PlayerService.QuestService.CheatMainQuest(60);
        CloseNews();
    }

    private static TutorialService Tutorials => PlayerService.TutorialService;

    public void Dispose() => device.Dispose();

    [Fact]
    public void What_lies_out_of_sight_is_brought_into_view()
    {
        var weapons = PlayerService.GearService.Weapons;
        weapons.OnEarn(14, 1);
        Begin(TutorialFeatureType.item_tutorial, 2);
        var newcomer = new Newcomer(device);
        for (var i = 0; i < 10 && !weapons.IsEquipped(14); i++)
        {
            newcomer.Act();
            device.Seconds(1);
        }

        Assert.True(weapons.IsEquipped(14));

        // If the player scrolls away from the target, the hand scrolls back after a while.
        PlayerService.GearService.Armors.OnEarn(15, 1);
        device.Until(static () => TutorialHand.Pointed is ButtonSheetUI);
        newcomer.Act();
        device.Until(static () => TutorialHand.Pointed is global::Owned.OwnedElement);
        device.Drag(new Vector2(540, 1200), new Vector2(540, 1700));
        device.Seconds(1);
        Assert.Null(TutorialHand.Pointed);
        device.Seconds(8);
        Assert.IsType<global::Owned.OwnedElement>(TutorialHand.Pointed);
    }

    [Fact]
    public void Nobody_is_led_to_armor_who_has_none()
    {
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        PlayerService.GearService.Weapons.QuickEquip();
        Begin(TutorialFeatureType.item_tutorial, 3);
        Assert.Equal((false, null), (Tutorials.IsGuiding, TutorialHand.Pointed));
        PlayerService.GearService.Armors.OnEarn(1, 1);
        device.Seconds(1);
        Assert.True(Tutorials.IsGuiding);
    }

    [Fact]
    public void Who_has_linked_an_account_is_not_led_there_and_that_is_reported_like_any_step()
    {
        device.Wait(Singleton.Of<FirebaseService>().Initialize(true));
        device.Platform.AccountChooser = new ScriptedChooser("Rose");
        Assert.Equal(LogicCode.SUCCESS, device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GOOGLE)).LogicCode);
        Begin(TutorialFeatureType.account_linking, 1);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.account_linking));
        var log = Path.Combine(device.Game.Options.DataFolder, "events.log");
        device.Wait(() => File.Exists(log) && File.ReadAllText(log).Contains("\"tutorial_type\":14,\"step_id\":1", StringComparison.Ordinal));
    }

    [Fact]
    public void It_rests_when_nobody_follows_and_comes_again_when_somebody_is_there()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        Begin(TutorialFeatureType.relic_tutorial, 1);
        device.Seconds(50);
        Assert.NotNull(TutorialHand.Pointed);
        device.Seconds(15);
        Assert.Null(TutorialHand.Pointed);
        device.Seconds(400);
        Assert.Null(TutorialHand.Pointed);
        Touch();
        Assert.NotNull(TutorialHand.Pointed);
    }

    [Fact]
    public void The_owl_speaks_to_nobody_who_is_away()
    {
        Tutorials.SetPlayStoryGame();
        var mine = Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;
        mine.DoneTutorials.AddRange(Enum.GetValues<TutorialFeatureType>().Where(static type => type != TutorialFeatureType.x2_speed));
        mine.CurrentTutorial.TutorialState = TutorialState.done;
        device.Seconds(70);
        Tutorials.InitTutorials();
        device.Seconds(5);
        Assert.Equal(0, UIController.ActivityTutorial.Count);
        Touch();
        Assert.NotNull(UIController.ActivityTutorial.Find(ActivityType.activity_tutorial_dialog));
    }

    [Fact]
    public void Nobody_is_led_away_from_a_boss()
    {
        device.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        Begin(TutorialFeatureType.gem_dungeon_tutorial, 1);
        Assert.NotNull(TutorialHand.Pointed);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_BOSS;
        device.Seconds(0.5);
        Assert.Null(TutorialHand.Pointed);
        PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        device.Seconds(0.5);
        Assert.NotNull(TutorialHand.Pointed);
    }

    [Fact]
    public void Nothing_is_pointed_at_that_lies_below_something_else()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, 60));
        Begin(TutorialFeatureType.relic_tutorial, 1);
        Assert.NotNull(TutorialHand.Pointed);
        device.Finish(UIController.ActivityTutorial.Show(
            ActivityType.activity_force_update, args: new ForceUpdateData("1.0.0", "1.1.0")));
        device.Seconds(0.5);
        Assert.Null(TutorialHand.Pointed);
    }

    [Fact]
    public void A_step_can_be_something_that_the_owl_says()
    {
        var isDone = false;
        var speech = new TutorialData(TutorialType.show_dialog, (int)BoardPosition.top, 1) { ExtraContent = "tutorial_alchemy_dialog" };
        TutorialKinds.Find(speech.TutorialType)!.Listen!(speech, () => isDone = true);
        device.Seconds(1);
        Assert.False(isDone);
        device.Tap(Text(speech.ExtraContent));
        device.Seconds(0.5);
        Assert.True(isDone);
    }

    private void Begin(TutorialFeatureType tutorial, int step)
    {
        Tutorials.CheatTutorial(tutorial, step);
        Tutorials.InitTutorials();
        device.Seconds(1);
    }

    // Taps on a place without any button.
    private void Touch()
    {
        device.Tap(new Vector2(540, 700));
        device.Seconds(1);
    }

    private void CloseNews()
    {
        for (var i = 0; i < 5; i++)
        {
            device.Seconds(1);
            device.Wait(UIService.CloseAllModalsAsync());
        }
    }
}
