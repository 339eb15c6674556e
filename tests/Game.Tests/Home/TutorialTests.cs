using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Tutorial;
using Workbench;
using static Tutorial.TutorialFeatureType;

namespace Game.Tests.Home;

public sealed class TutorialTests : IDisposable
{
    // A random seed: no tutorial may depend on chance.
    private readonly int luck = Random.Shared.Next(1000);
    private readonly Stage device;

    public TutorialTests()
    {
        device = new Stage(seed: luck);
        device.Begin("en");
        device.Wait(UIService.OpenScreenMainMenuAsync());
    }

    private static Vector2 Nowhere => new(540, 700);

    private static TutorialService Tutorials => PlayerService.TutorialService;

    private static PlayerTutorialCollection Mine => Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;

    public void Dispose() => device.Dispose();

    /// <summary>Every step names things that exist, and steps are numbered without gaps.</summary>
    [Fact]
    public void Every_tutorial_can_run_through()
    {
        var data = Singleton.Of<AssetLoad.LoadResourceService>().LoadCsv<TutorialDataConfig>();
        Assert.Equal(Enum.GetValues<TutorialFeatureType>().Order(), data.Tutorials.Select(static row => row.TutorialFeatureType).Order());
        Assert.All(data.Tutorials, row =>
        {
            var last = 0;
            while (data.GetStep(row.TutorialFeatureType, last + 1) is { } step)
            {
                Assert.All(step.Guides.Append(step.Goal), static part => Assert.NotNull(TutorialKinds.Find(part.TutorialType)));
                last++;
            }

            Assert.True(last > 0);
        });
    }

    /// <summary>
    /// Players who only follow the hand and the owl finish every tutorial, although the game is restarted in each step
    /// and all windows are closed on the way.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1900, 1030)]
    public void Hand_and_owl_lead_to_the_end(int width, int height)
    {
        device.Game.Canvas.Fit(width, height);
        device.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        PlayerService.EventService.CheatSeasons(7, global::Events.EventType.event_angry_giant);
        List<string> faults = [];
        Log.Written += Listen;
        foreach (var tutorial in Enum.GetValues<TutorialFeatureType>())
        {
            if (tutorial == TutorialFeatureType.fight_boss)
            {
                // The player has lost to the first boss, and has later come far.
                PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
                WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
                PlayerService.QuestService.CheatMainQuest(120);
                PlayerService.WorldLandService.CheatUnlockAllLand(10);
                CloseNews();
            }

            if (!Follow(tutorial))
            {
                faults.Add($"{tutorial} ends in step {Mine.CurrentTutorial.Step}");
            }

            GoHome();
        }

        Log.Written -= Listen;
        Assert.True(faults.Count == 0, $"With luck {luck}:\n{string.Join("\n", faults)}");

        void Listen(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
            {
                faults.Add(text);
            }
        }
    }

    [Fact]
    public void The_first_one_begins_with_the_first_gold_and_passes_over_what_is_done()
    {
        Tutorials.InitTutorials();
        device.Seconds(2);
        Assert.False(Tutorials.IsGuiding);

        PlayerService.MoneyService.AddMoney(MoneyType.gold, 500);
        device.Seconds(3);
        Assert.True(Tutorials.IsGuiding);
        Assert.Equal((TutorialFeatureType.first_tutorial, 1), (Mine.CurrentTutorial.TutorialFeatureType, Mine.CurrentTutorial.Step));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 3);
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.health, 3);
        PlayerService.QuestService.CheatMainQuest(4);
        device.Seconds(4);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.first_tutorial));
    }

    /// <summary>
    /// An interrupted tutorial goes on at its step. After five minutes others go first, and it starts again later.
    /// </summary>
    [Fact]
    public void What_nobody_does_lets_others_go_first()
    {
        Tutorials.SetPlayStoryGame();
        Mine.DoneTutorials.Add(TutorialFeatureType.first_tutorial);
        Mine.CurrentTutorial = new PlayerTutorial
        {
            TutorialFeatureType = TutorialFeatureType.item_tutorial,
            Step = 2,
            TutorialState = TutorialState.doing,
        };
        PlayerService.QuestService.CheatMainQuest(9);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        Tutorials.InitTutorials();
        Assert.Equal((TutorialFeatureType.item_tutorial, 2), (Mine.CurrentTutorial.TutorialFeatureType, Mine.CurrentTutorial.Step));

        CloseNews();
        device.Seconds(270);
        Assert.Equal(TutorialFeatureType.item_tutorial, Mine.CurrentTutorial.TutorialFeatureType);
        device.Seconds(40);
        device.Tap(Nowhere);
        device.Seconds(1);
        Assert.Equal(TutorialFeatureType.skill_tutorial, Mine.CurrentTutorial.TutorialFeatureType);
        device.Seconds(310);
        device.Tap(Nowhere);
        device.Seconds(1);
        Assert.Equal((TutorialFeatureType.item_tutorial, 1), (Mine.CurrentTutorial.TutorialFeatureType, Mine.CurrentTutorial.Step));
    }

    /// <summary>The hand disappears when the player cannot pay any more, and comes back when they can.</summary>
    [Fact]
    public void Nothing_points_at_what_cannot_be_paid()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        CloseNews();
        Tutorials.CheatTutorial(TutorialFeatureType.relic_tutorial, 1);
        Tutorials.InitTutorials();
        foreach (var urns in (int[])[60, 59, 60])
        {
            PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, urns));
            device.Seconds(1);
            Assert.Equal((urns == 60, urns == 60), (Tutorials.IsGuiding, TutorialHand.Pointed is not null));
        }
    }

    /// <summary>Most of the first tutorials end in a sheet, but the next ones begin on the main screen.</summary>
    [Fact]
    public void Who_is_new_and_does_nothing_in_a_sheet_is_shown_the_way_out()
    {
        Tutorials.SetPlayStoryGame();
        PlayerService.QuestService.CheatMainQuest(5);
        CloseNews();
        Mine.CurrentTutorial.TutorialState = TutorialState.done;
        Tutorials.InitTutorials();
        WorldMessenger.Pub(new global::Direction.Message.GoToMenuSheet(SheetType.sheet_item));
        device.Seconds(4);
        Assert.Equal((false, null), (UIService.IsInMainMenu, TutorialHand.Pointed));
        device.Seconds(4);
        device.Tap(TutorialHand.Pointed!.Center);
        device.Seconds(2);
        Assert.Equal((true, null), (UIService.IsInMainMenu, TutorialHand.Pointed));
    }

    /// <summary>An open tutorial about accounts, which many players ignore, must not hold up the others.</summary>
    [Fact]
    public void A_place_is_explained_as_soon_as_it_opens()
    {
        const int BeforeTower = 35;
        const int Relics = 49;
        PlayerService.QuestService.CheatMainQuest(BeforeTower);
        Tutorials.InitTutorials();
        foreach (var money in (MoneyType[])[MoneyType.ore, MoneyType.relic])
        {
            PlayerService.MoneyService.AddMoney(money, 1000);
        }

        List<(int, TutorialFeatureType)> explained = [];
        for (var quest = BeforeTower + 1; quest <= Relics; quest++)
        {
            PlayerService.QuestService.CheatMainQuest(quest);
            CloseNews();
            device.Tap(Nowhere);
            device.Seconds(1);
            if (Mine.CurrentTutorial is
                { TutorialState: TutorialState.doing, TutorialFeatureType: var type and not account_linking } lesson)
            {
                explained.Add((quest, type));
                Mine.DoneTutorials.Add(type);
                lesson.TutorialState = TutorialState.done;
                Tutorials.InitTutorials();
            }

            device.Seconds(60);
        }

        Assert.Equal([(37, tower_tutorial), (40, research_learn_buff), (Relics, relic_tutorial)], explained);
    }

    /// <summary>Without the network there is no league. Its tutorial starts as soon as there is one.</summary>
    [Fact]
    public void The_league_is_shown_when_it_is_on()
    {
        PlayerService.QuestService.CheatMainQuest(75);
        Tutorials.InitTutorials();
        PlayerService.QuestService.CheatMainQuest(76);
        PlayerService.MoneyService.SetMoney(MoneyType.event_angry_giant_key, new BigNumber(UnitType.normal, 5));
        CloseNews();
        Assert.False(Tutorials.IsGuiding);
        PlayerService.EventService.CheatSeasons(7, global::Events.EventType.event_angry_giant);
        device.Seconds(3);
        Assert.True(Tutorials.IsGuiding);
        Assert.Equal(TutorialFeatureType.event_angry_giant, Mine.CurrentTutorial.TutorialFeatureType);
    }

    /// <summary>The button that calls the boss is there only after a defeat.</summary>
    [Fact]
    public void What_cannot_be_done_now_lets_others_go_first()
    {
        Tutorials.SetPlayStoryGame();
        Mine.DoneTutorials.AddRange([TutorialFeatureType.first_tutorial, TutorialFeatureType.item_tutorial]);
        Mine.CurrentTutorial = new PlayerTutorial
        {
            TutorialFeatureType = TutorialFeatureType.fight_boss,
            Step = 1,
            TutorialState = TutorialState.doing,
        };
        PlayerService.QuestService.CheatMainQuest(9);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        CloseNews();
        device.Seconds(5);
        Assert.Equal(TutorialFeatureType.skill_tutorial, Mine.CurrentTutorial.TutorialFeatureType);
    }

    [Fact]
    public void Who_comes_with_an_older_save_is_not_taught_to_walk()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        device.Seconds(5);
        Assert.False(Tutorials.IsGuiding);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.relic_tutorial));
        Assert.False(Tutorials.IsTutorialDone(TutorialFeatureType.event_angry_giant));
    }

    /// <summary>Follows a tutorial, and returns whether it was finished.</summary>
    private bool Follow(TutorialFeatureType tutorial)
    {
        foreach (var money in Enum.GetValues<MoneyType>())
        {
            PlayerService.MoneyService.SetMoney(money, new BigNumber(UnitType.A, 9));
        }

        Tutorials.CheatTutorial(tutorial, 1);
        Tutorials.InitTutorials();
        var newcomer = new Newcomer(device);
        var acts = 0;
        var step = 1;
        for (var second = 0; second < 60 && !Tutorials.IsTutorialDone(tutorial); second++)
        {
            var hasActed = newcomer.Act();
            device.Seconds(1);
            acts += hasActed ? 1 : 0;
            if (hasActed && acts is 2 or 5)
            {
                GoHome();
            }

            if (Mine.CurrentTutorial.Step != step)
            {
                // As after a restart of the game.
                step = Mine.CurrentTutorial.Step;
                Tutorials.InitTutorials();
            }
        }

        return Tutorials.IsTutorialDone(tutorial) && acts > 0;
    }

    private void GoHome()
    {
        CloseNews();
        device.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign));
        WorldMessenger.Pub(default(global::Direction.Message.CloseMainMenu));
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
