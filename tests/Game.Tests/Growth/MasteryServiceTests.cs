using Character;
using Mastery;
using Notification;
using Player;
using PlayerData.Message;

namespace Game.Tests.Growth;

public sealed class MasteryServiceTests : IDisposable
{
    private readonly TestHost device = new();
    private readonly HeroService heroes;
    private readonly MasteryService service;

    public MasteryServiceTests()
    {
        device.StartAsNewPlayer("en");
        heroes = PlayerService.HeroService;
        service = PlayerService.MasteryService;
        _ = PlayerService.EffectService;
    }

    private static MoneyService Money => PlayerService.MoneyService;

    private static int Gems => Money.GetMoney(MoneyType.gem).GetValueInInteger();

    public void Dispose() => device.Dispose();

    [Fact]
    public void Learning_a_node_raises_the_stats_and_unlocks_the_next_at_its_level()
    {
        var board = service.Mastery;
        board.OnEarnNewPoint(10);
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, board.Learn(2).LogicCode);

        for (var i = 1; i <= 9; i++)
        {
            Assert.Equal(LogicCode.SUCCESS, board.Learn(1).LogicCode);
        }

        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);
        Assert.False(board.NodeBoard.IsUnlocked(2));
        board.Learn(1);
        Assert.True(board.NodeBoard.IsUnlocked(2));
        Assert.Equal(1, board.Points);
        board.Learn(2);
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 1, 0), (board.Learn(2).LogicCode, board.NodeBoard.GetLevel(2), board.Points));
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, board.Learn(999).LogicCode);
    }

    [Fact]
    public void A_node_stops_at_its_highest_level_unless_it_has_none()
    {
        var board = service.Mastery;
        board.OnEarnNewPoint(100_000);
        foreach (var node in board.NodeBoard.Nodes)
        {
            for (var i = 0; i < 40; i++)
            {
                board.Learn(node.Id);
            }

            Assert.Equal(node.HasNoMaxLevel ? 40 : node.LevelMax, board.NodeBoard.GetLevel(node.Id));
            Assert.Equal(!node.HasNoMaxLevel, board.NodeBoard.IsMaxLevel(node.Id));
        }
    }

    /// <summary>Points that do not come from the levels of heroes, such as gifts, are returned, too.</summary>
    [Fact]
    public void A_reset_costs_50_gems_and_returns_all_points()
    {
        var board = service.Ascension;
        heroes.CheatLevelHero(101, 112);
        board.OnEarnNewPoint(25);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, board.Reset().LogicCode);
        Money.AddMoney(MoneyType.gem, 120);
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 120), (board.Reset().LogicCode, Gems));
        board.Learn(1);
        board.Learn(1);

        Assert.Equal((LogicCode.SUCCESS, 70, 25, 0), (board.Reset().LogicCode, Gems, board.Points, board.NodeBoard.GetLevel(1)));

        heroes.CheatLevelHero(101, 150);
        board.Learn(1);
        Assert.Equal((LogicCode.SUCCESS, 20, 50), (board.Reset().LogicCode, Gems, board.Points));
        board.Learn(1);
        Assert.Equal((LogicCode.NOT_ENOUGH_RESOURCES, 20, 49), (board.Reset().LogicCode, Gems, board.Points));
    }

    [Fact]
    public void The_red_dot_of_ascension_shows_only_after_its_board_is_unlocked()
    {
        var dots = SingleBehaviour.Of<NotificationService>();
        dots.InitData();
        var shownDots = new List<ShowNotificationType>();
        WorldMessenger.Sub<NotificationMessage>(message =>
        {
            if (message.NotificationType == NotificationType.mastery_ascension)
            {
                shownDots.Add(message.ShowNotificationType);
            }
        });
        PlayerService.QuestService.CheatMainQuest(60);
        heroes.CheatLevelHero(101, 100);
        Money.AddMoney(MoneyType.elder_stone, 1000);
        Money.AddMoney(MoneyType.exp_shard, 1000);
        while (heroes.OnEnhanceHero(101).LogicCode == LogicCode.SUCCESS)
        {
        }

        service.OnEarnNewAscensionPoint(1);
        device.RunFrames();
        Assert.Empty(shownDots);

        Assert.Equal(LogicCode.SUCCESS, heroes.OnAscensionHero(101).LogicCode);
        device.RunFrames();
        Assert.Equal([ShowNotificationType.dot], shownDots);
    }

    [Fact]
    public void Loading_another_save_updates_the_learned_nodes_and_the_stats()
    {
        var attack = PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack);
        var otherSave = new PlayerMasteryCollection();
        otherSave.Mastery.Points = 5;
        otherSave.Mastery.Learn(1, 2);

        Singleton.Of<PlayerSaveLoadService>().MasteryCollection.SaveData(otherSave);
        WorldMessenger.Pub(default(SelectSnapshotFinish));

        Assert.Equal((3, 1), (service.Mastery.Points, service.Mastery.NodeBoard.GetLevel(1)));
        Assert.True(PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack) > attack);
    }

    [Fact]
    public void Learned_nodes_are_saved()
    {
        var collection = new PlayerMasteryCollection();
        collection.Mastery.Points = 9;
        collection.Mastery.Learn(1, 2);
        collection.Ascension.Learn(3, 0);

        var savedText = System.Text.Encoding.UTF8.GetString(SavedFields.Write(collection, forDevice: true));
        var loadedSave = SavedFields.Read<PlayerMasteryCollection>(Platform.DocumentJson.Read(savedText));

        Assert.Equal((7, 1, 1), (loadedSave.Mastery.Points, loadedSave.Mastery.GetLevel(1), loadedSave.Ascension.GetLevel(3)));
        Assert.Contains("\"mastery_owned\":{\"1\":{\"mastery_id\":1,\"level\":1}}", savedText);
        Assert.Contains("\"ascension_owned\":{\"3\":{\"ascension_id\":3,\"level\":1}}", savedText);
    }
}
