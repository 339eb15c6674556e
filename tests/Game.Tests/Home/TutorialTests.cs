using Tutorial;

namespace Game.Tests.Home;

public sealed class TutorialTests : IDisposable
{
    private readonly Stage device = new();

    public TutorialTests()
    {
        device.Begin("en");
        device.Wait(UIService.OpenScreenMainMenuAsync());
    }

    private static TutorialService Tutorials => PlayerService.TutorialService;

    private static PlayerTutorialCollection Mine => Singleton.Of<PlayerSaveLoadService>().TutorialCollection.SnapshotFromDevice!;

    public void Dispose() => device.Dispose();

    /// <summary>Every step names things that exist, and steps are numbered without gaps.</summary>
    [Fact]
    public void EveryTutorialCanRunThrough()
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

    /// <summary>From each step of each tutorial the player is led into the right sheet, and nothing fails on the way.</summary>
    [Fact]
    public void EveryStepCanBeTakenUpAgain()
    {
        var data = Singleton.Of<AssetLoad.LoadResourceService>().LoadCsv<TutorialDataConfig>();
        Tutorials.SetPlayStoryGame();
        PlayerService.QuestService.CheatMainQuest(120);
        CloseNews();
        List<string> faults = [];
        Action<LogLevel, string> listen = (level, text) =>
        {
            if (level == LogLevel.Error)
            {
                faults.Add(text);
            }
        };
        Log.Written += listen;
        foreach (var tutorial in data.Tutorials.Select(static row => row.TutorialFeatureType))
        {
            for (var step = 1; data.GetStep(tutorial, step) is { } row; step++)
            {
                Mine.DoneTutorials.Clear();
                Mine.DoneTutorials.AddRange(Enum.GetValues<TutorialFeatureType>().Where(other => other != tutorial));
                Mine.CurrentTutorial = new PlayerTutorial { TutorialFeatureType = tutorial, Step = step, TutorialState = TutorialState.doing };
                Tutorials.InitTutorials();
                device.Seconds(0.6);
                if (row.Guides.FirstOrDefault(static guide => guide.TutorialType == TutorialType.open_main_sheet) is { } menu)
                {
                    WorldMessenger.Pub(new Direction.Message.GoToMenuSheet((SheetType)menu.TargetId));
                }

                device.Seconds(1);
                WorldMessenger.Pub(default(global::Direction.Message.CloseMainMenu));
                device.Seconds(0.6);
            }
        }

        Log.Written -= listen;
        Assert.Empty(faults);
    }

    [Fact]
    public void TheFirstOneBeginsWithTheFirstGoldAndPassesOverWhatIsDone()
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

    /// <summary>Closed in the middle it goes on there; after five minutes others go first, and it is met again.</summary>
    [Fact]
    public void WhatNobodyDoesLetsOthersGoFirst()
    {
        Tutorials.SetPlayStoryGame();
        Mine.DoneTutorials.Add(TutorialFeatureType.first_tutorial);
        Mine.CurrentTutorial = new PlayerTutorial { TutorialFeatureType = TutorialFeatureType.item_tutorial, Step = 2, TutorialState = TutorialState.doing };
        PlayerService.QuestService.CheatMainQuest(9);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        Assert.Equal((TutorialFeatureType.item_tutorial, 2), (Mine.CurrentTutorial.TutorialFeatureType, Mine.CurrentTutorial.Step));

        CloseNews();
        device.Seconds(270);
        Assert.Equal(TutorialFeatureType.item_tutorial, Mine.CurrentTutorial.TutorialFeatureType);
        device.Seconds(40);
        Assert.Equal(TutorialFeatureType.skill_tutorial, Mine.CurrentTutorial.TutorialFeatureType);
        device.Seconds(310);
        Assert.Equal((TutorialFeatureType.item_tutorial, 1), (Mine.CurrentTutorial.TutorialFeatureType, Mine.CurrentTutorial.Step));
    }

    [Fact]
    public void WhoComesWithAnOlderSaveIsNotTaughtToWalk()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 1000));
        Tutorials.InitTutorials();
        device.Seconds(5);
        Assert.False(Tutorials.IsGuiding);
        Assert.True(Tutorials.IsTutorialDone(TutorialFeatureType.relic_tutorial));
        Assert.False(Tutorials.IsTutorialDone(TutorialFeatureType.event_angry_giant));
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
