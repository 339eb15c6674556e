using Gameplay.Dungeon;
using Gameplay.Mode.Message;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>
/// The base of all dungeons except the ring dungeon: a run with a time limit, then back to the campaign.
/// </summary>
/// <typeparam name="TScope">The scope on which <see cref="DungeonRunOutOfTimeMessage"/> is published.</typeparam>
public abstract class ManagerModeDungeon<TScope> : ManagerModeBase
    where TScope : struct
{
    /// <summary>The distance from the hero at which enemies appear.</summary>
    protected const float SpawnEnemyDistance = 7;

    private readonly RunTracking tracking;
    private bool isKeySpent;

    protected ManagerModeDungeon() => tracking = new RunTracking(Report);

    protected static DungeonService Dungeons => PlayerService.DungeonService;

    /// <summary>The selected level of the dungeon.</summary>
    protected int Level { get; private set; }

    /// <summary>The progress for reports, such as the number of waves that are won.</summary>
    protected abstract int ReportedProgress { get; }

    public override async Task OnOpenModeAsync()
    {
        var kind = DungeonKind.Of(GameplayMode);
        Level = Dungeons.GetSelectedDungeonLevel(GameplayMode);
        await base.OnOpenModeAsync();
        await ShowScenery($"backgrounds/dungeon_{kind.Name}", GetEnemies(Level).Select(static group => group.Enemy.EnemyType));
        await OpenScreen(kind.Screen);
        SpawnHero();
        StartWave();
        tracking.StartTracking(Level);
        PlayDungeonMusic();
        StartCountdown(Dungeons.GetDungeonTime(GameplayMode), IsLostOnTimeout);
        SpawnEnemies().Forget();
    }

    public override void OnCloseMode()
    {
        tracking.PushTracking(BattleEndResultEnum.other, ReportedProgress);
        base.OnCloseMode();
        if (!isKeySpent)
        {
            UIService.ShowToastNotification(Text(LocalizeConstant.DUNGEON_KEY_KEPT));
        }
    }

    /// <summary>Whether the run is lost when the time is over.</summary>
    protected virtual bool IsLostOnTimeout => true;

    /// <summary>Spawns the enemies of a wave.</summary>
    protected abstract Task SpawnEnemies();

    /// <summary>Reports the result of the run to analytics.</summary>
    protected abstract void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo);

    protected IReadOnlyList<EnemyGroup> GetEnemies(int level) => Dungeons.Config.GetEnemies(GameplayMode, level);

    protected override Task OnPlayerDead()
    {
        tracking.PushTracking(BattleEndResultEnum.lose, ReportedProgress);
        return base.OnPlayerDead();
    }

    protected sealed override Task OnRunOutOfTime()
    {
        WorldMessenger.Pub<TScope, DungeonRunOutOfTimeMessage>(default);
        return OnTimeUp();
    }

    protected virtual Task OnTimeUp() => base.OnRunOutOfTime();

    /// <summary>Shows the win, goes back to the campaign, and shows the rewards there.</summary>
    protected async Task ShowWin(IReadOnlyList<ResourceItem> rewards)
    {
        isKeySpent = true;
        tracking.PushTracking(BattleEndResultEnum.win, ReportedProgress);
        ShowWinActivity();
        await ReturnToCampaign();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }
}
