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
    // The seed is random, because no tutorial may depend on chance.
    private readonly int seed = Random.Shared.Next(1000);
    private readonly TestHost host;

    public TutorialTests()
    {
        host = new TestHost(seed: seed);
        host.StartAsNewPlayer("en");
        host.Wait(UIService.OpenScreenMainMenuAsync());
    }

    private static Vector2 EmptyPoint => new(540, 700);

    private static TutorialService Tutorials => PlayerService.TutorialService;

    private static PlayerTutorialCollection Saved => Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;

    public void Dispose() => host.Dispose();

    /// <summary>Each goal has a <see cref="TutorialKind"/>, and the steps are numbered from 1 without gaps.</summary>
    [Fact]
    public void Every_tutorial_has_steps_of_known_kinds()
    {
        var data = Singleton.Of<AssetLoad.LoadResourceService>().LoadCsv<TutorialDataConfig>();
        Assert.Equal(Enum.GetValues<TutorialFeatureType>().Order(), data.Tutorials.Select(static row => row.TutorialFeatureType).Order());
        Assert.All(data.Tutorials, row =>
        {
            var stepCount = 0;
            while (data.GetStep(row.TutorialFeatureType, stepCount + 1) is { } step)
            {
                Assert.All(step.IntermediateGoals.Append(step.Goal), static goal => Assert.NotNull(TutorialKinds.Find(goal.TutorialType)));
                stepCount++;
            }

            Assert.True(stepCount > 0);
        });
    }

    /// <summary>
    /// Players who only follow the hand and the dialogs finish every tutorial, even if the game restarts in each step
    /// and all views are closed on the way.
    /// </summary>
    [Theory]
    [InlineData(1080, 1920)]
    [InlineData(1900, 1030)]
    public void Following_the_hand_and_the_dialogs_completes_every_tutorial(int width, int height)
    {
        host.Game.Canvas.Fit(width, height);
        host.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        PlayerService.EventService.CheatSeasons(7, global::Events.EventType.event_angry_giant);
        List<string> faults = [];
        using var errors = new LogRecorder(LogLevel.Error);
        foreach (var tutorial in Enum.GetValues<TutorialFeatureType>())
        {
            if (tutorial == TutorialFeatureType.fight_boss)
            {
                // The player has lost to the first boss. All other features are unlocked.
                PlayerService.CampaignService.CurrentWave = CampaignConstant.WAVE_LOOP;
                WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignConstant.WAVE_LOOP));
                PlayerService.QuestService.CheatMainQuest(120);
                PlayerService.WorldLandService.CheatUnlockAllLand(10);
                ClosePopups();
            }

            if (!CanBeCompleted(tutorial))
            {
                faults.Add($"{tutorial} ends in step {Saved.CurrentTutorial.Step}");
            }

            ReturnToMainScreen();
        }

        faults.AddRange(errors.Lines);
        Assert.True(faults.Count == 0, $"With seed {seed}:\n{string.Join("\n", faults)}");
    }

    [Fact]
    public void First_tutorial_begins_with_the_first_gold_and_skips_finished_steps()
    {
        Tutorials.InitTutorials();
        host.RunSeconds(2);
        Assert.False(Tutorials.IsGuiding);

        PlayerService.MoneyService.AddMoney(MoneyType.gold, 500);
        host.RunSeconds(3);
        Assert.True(Tutorials.IsGuiding);
        Assert.Equal((TutorialFeatureType.first_tutorial, 1), (Saved.CurrentTutorial.TutorialFeatureType, Saved.CurrentTutorial.Step));

        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.attack, 3);
        PlayerService.PlayerStatsService.CheatStatLevel(Character.StatType.health, 3);
        PlayerService.QuestService.CheatMainQuest(4);
        host.RunSeconds(4);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.first_tutorial));
    }

    /// <summary>
    /// An interrupted tutorial continues with its step. After five minutes others go first, and it begins again later.
    /// </summary>
    [Fact]
    public void Ignored_tutorial_is_postponed_after_five_minutes()
    {
        Tutorials.SetPlayStoryGame();
        Saved.DoneTutorials.Add(TutorialFeatureType.first_tutorial);
        Saved.CurrentTutorial = new PlayerTutorial
        {
            TutorialFeatureType = TutorialFeatureType.item_tutorial,
            Step = 2,
            TutorialState = TutorialState.doing,
        };
        PlayerService.QuestService.CheatMainQuest(9);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        PlayerService.GearService.Weapons.OnEarn(1, 1);
        Tutorials.InitTutorials();
        Assert.Equal((TutorialFeatureType.item_tutorial, 2), (Saved.CurrentTutorial.TutorialFeatureType, Saved.CurrentTutorial.Step));

        ClosePopups();
        host.RunSeconds(270);
        Assert.Equal(TutorialFeatureType.item_tutorial, Saved.CurrentTutorial.TutorialFeatureType);
        host.RunSeconds(40);
        host.Click(EmptyPoint);
        host.RunSeconds(1);
        Assert.Equal(TutorialFeatureType.skill_tutorial, Saved.CurrentTutorial.TutorialFeatureType);
        host.RunSeconds(310);
        host.Click(EmptyPoint);
        host.RunSeconds(1);
        Assert.Equal((TutorialFeatureType.item_tutorial, 1), (Saved.CurrentTutorial.TutorialFeatureType, Saved.CurrentTutorial.Step));
    }

    /// <summary>The hand returns when the player can pay again.</summary>
    [Fact]
    public void Tutorial_hand_is_hidden_while_the_player_cannot_pay_for_the_step()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        ClosePopups();
        Tutorials.CheatTutorial(TutorialFeatureType.relic_tutorial, 1);
        Tutorials.InitTutorials();
        foreach (var urns in (int[])[60, 59, 60])
        {
            PlayerService.MoneyService.SetMoney(MoneyType.relic, new BigNumber(UnitType.normal, urns));
            host.RunSeconds(1);
            Assert.Equal((urns == 60, urns == 60), (Tutorials.IsGuiding, TutorialHand.Target is not null));
        }
    }

    /// <summary>Most of the first tutorials end in a sheet, but the next ones begin on the main screen.</summary>
    [Fact]
    public void Tutorial_hand_points_at_the_close_button_if_a_new_player_is_idle_in_a_sheet()
    {
        Tutorials.SetPlayStoryGame();
        PlayerService.QuestService.CheatMainQuest(5);
        ClosePopups();
        Saved.CurrentTutorial.TutorialState = TutorialState.done;
        Tutorials.InitTutorials();
        WorldMessenger.Pub(new global::Direction.Message.GoToMenuSheet(SheetType.sheet_item));
        host.RunSeconds(4);
        Assert.Equal((false, null), (UIService.IsInMainMenu, TutorialHand.Target));
        host.RunSeconds(4);
        host.Click(TutorialHand.Target!.Center);
        host.RunSeconds(2);
        Assert.Equal((true, null), (UIService.IsInMainMenu, TutorialHand.Target));
    }

    /// <summary>The player has just found ore in the tower, and is back on the page of the expedition.</summary>
    [Fact]
    public void Tutorial_begins_at_once_in_the_sheet_to_which_it_leads()
    {
        UnlockResearchAndOpenItsSheet();
        Assert.Null(TutorialHand.Target);
        PlayerService.MoneyService.AddMoney(MoneyType.ore, 40);
        host.Click(EmptyPoint);
        host.RunSeconds(1);
        Assert.Equal((research_learn_buff, true), (Saved.CurrentTutorial.TutorialFeatureType, Tutorials.IsGuiding));
        host.Click(TutorialHand.Target!.Center);
        host.RunSeconds(1);
        Assert.Equal(ModalType.modal_alchemy, UIController.Modals.CurrentKey);
    }

    /// <summary>The sheet stays open below the lands that the player enters from it.</summary>
    [Fact]
    public void Tutorial_does_not_begin_in_the_lands()
    {
        host.Wait(Singleton.Of<GameplayModeController>().InitializeActive());
        UnlockResearchAndOpenItsSheet();
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.world_land));
        PlayerService.MoneyService.AddMoney(MoneyType.ore, 40);
        host.Click(EmptyPoint);
        host.RunSeconds(1);
        Assert.False(Tutorials.IsGuiding);
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign));
        host.Click(EmptyPoint);
        host.RunSeconds(1);
        Assert.Equal((research_learn_buff, true), (Saved.CurrentTutorial.TutorialFeatureType, Tutorials.IsGuiding));
    }

    /// <summary>An open tutorial about accounts, which many players ignore, must not hold up the others.</summary>
    [Fact]
    public void Tutorials_begin_as_soon_as_their_feature_is_unlocked()
    {
        const int QuestBeforeMiniGame = 35;
        const int RelicQuest = 49;
        PlayerService.QuestService.CheatMainQuest(QuestBeforeMiniGame);
        Tutorials.InitTutorials();
        foreach (var money in (MoneyType[])[MoneyType.ore, MoneyType.relic])
        {
            PlayerService.MoneyService.AddMoney(money, 1000);
        }

        List<(int, TutorialFeatureType)> begunTutorials = [];
        for (var quest = QuestBeforeMiniGame + 1; quest <= RelicQuest; quest++)
        {
            PlayerService.QuestService.CheatMainQuest(quest);
            ClosePopups();
            host.Click(EmptyPoint);
            host.RunSeconds(1);
            if (Saved.CurrentTutorial is
                { TutorialState: TutorialState.doing, TutorialFeatureType: var type and not account_linking } tutorial)
            {
                begunTutorials.Add((quest, type));
                Saved.DoneTutorials.Add(type);
                tutorial.TutorialState = TutorialState.done;
                Tutorials.InitTutorials();
            }

            host.RunSeconds(60);
        }

        Assert.Equal([(37, tower_tutorial), (40, research_learn_buff), (RelicQuest, relic_tutorial)], begunTutorials);
    }

    /// <summary>The event needs an internet connection, and may therefore open later than its feature.</summary>
    [Fact]
    public void Angry_Giant_tutorial_begins_once_the_event_is_open()
    {
        PlayerService.QuestService.CheatMainQuest(97);
        Tutorials.InitTutorials();
        PlayerService.QuestService.CheatMainQuest(98);
        PlayerService.MoneyService.SetMoney(MoneyType.event_angry_giant_key, new BigNumber(UnitType.normal, 5));
        ClosePopups();
        Assert.False(Tutorials.IsGuiding);
        PlayerService.EventService.CheatSeasons(7, global::Events.EventType.event_angry_giant);
        host.RunSeconds(3);
        Assert.True(Tutorials.IsGuiding);
        Assert.Equal(TutorialFeatureType.event_angry_giant, Saved.CurrentTutorial.TutorialFeatureType);
    }

    /// <summary>The button that challenges the boss is only visible after a defeat.</summary>
    [Fact]
    public void Tutorial_that_cannot_continue_lets_others_go_first()
    {
        Tutorials.SetPlayStoryGame();
        Saved.DoneTutorials.AddRange([TutorialFeatureType.first_tutorial, TutorialFeatureType.item_tutorial]);
        Saved.CurrentTutorial = new PlayerTutorial
        {
            TutorialFeatureType = TutorialFeatureType.fight_boss,
            Step = 1,
            TutorialState = TutorialState.doing,
        };
        PlayerService.QuestService.CheatMainQuest(9);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        ClosePopups();
        host.RunSeconds(5);
        Assert.Equal(TutorialFeatureType.skill_tutorial, Saved.CurrentTutorial.TutorialFeatureType);
    }

    [Fact]
    public void Old_saves_without_tutorials_skip_those_of_unlocked_features()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        host.RunSeconds(5);
        Assert.False(Tutorials.IsGuiding);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.relic_tutorial));
        Assert.False(Tutorials.IsTutorialDone(TutorialFeatureType.event_angry_giant));
    }

    /// <summary>Follows a tutorial, and returns whether it was finished.</summary>
    private bool CanBeCompleted(TutorialFeatureType tutorial)
    {
        foreach (var money in Enum.GetValues<MoneyType>())
        {
            PlayerService.MoneyService.SetMoney(money, new BigNumber(UnitType.A, 9));
        }

        Tutorials.CheatTutorial(tutorial, 1);
        Tutorials.InitTutorials();
        var newcomer = new Newcomer(host);
        var actions = 0;
        var step = 1;
        for (var second = 0; second < 60 && !Tutorials.IsTutorialDone(tutorial); second++)
        {
            var hasActed = newcomer.ClickTarget();
            host.RunSeconds(1);
            actions += hasActed ? 1 : 0;
            if (hasActed && actions is 2 or 5)
            {
                ReturnToMainScreen();
            }

            if (Saved.CurrentTutorial.Step != step)
            {
                // The step begins again, as after a restart of the game.
                step = Saved.CurrentTutorial.Step;
                Tutorials.InitTutorials();
            }
        }

        return Tutorials.IsTutorialDone(tutorial) && actions > 0;
    }

    private void ReturnToMainScreen()
    {
        ClosePopups();
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign));
        WorldMessenger.Pub(default(global::Direction.Message.CloseMainMenu));
        host.RunSeconds(1);
    }

    // The tutorial about research still waits for the first ore.
    private void UnlockResearchAndOpenItsSheet()
    {
        PlayerService.QuestService.CheatMainQuest(39);
        Tutorials.InitTutorials();
        PlayerService.QuestService.CheatMainQuest(40);
        ClosePopups();
        WorldMessenger.Pub(new global::Direction.Message.GoToMenuSheet(SheetType.sheet_expedition));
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
