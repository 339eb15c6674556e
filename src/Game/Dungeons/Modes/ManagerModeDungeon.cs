using Gameplay.Dungeon;
using Gameplay.Mode.Message;
using Tracking;

namespace Gameplay.Mode.Dungeon;

/// <summary>A run through a dungeon against the clock. However it ends, the player comes back to the campaign.</summary>
/// <typeparam name="TScope">The scope on which this dungeon tells that the time is up.</typeparam>
public abstract class ManagerModeDungeon<TScope> : ManagerModeBase
    where TScope : struct
{
    /// <summary>How far from the hero its foes appear.</summary>
    protected const float SpawnEnemyDistance = 7;

    private DungeonTrackingBattleEndMemo? trackingMemo;
    private bool isPaid;

    protected static DungeonService Dungeons => PlayerService.DungeonService;

    /// <summary>The level that is played.</summary>
    protected int Level { get; private set; }

    /// <summary>How far the hero has come, as it is reported.</summary>
    protected abstract int Reached { get; }

    public override async Task OnOpenModeAsync()
    {
        var kind = DungeonKind.Of(GameplayMode);
        Level = Dungeons.GetSelectedDungeonLevel(GameplayMode);
        await base.OnOpenModeAsync();
        await ShowScenery($"backgrounds/dungeon_{kind.Name}", GetEnemies(Level).Select(static group => group.Enemy.EnemyType));
        await OpenScreen(kind.Screen);
        SpawnHero();
        StartWave();
        StartTracking();
        PlayDungeonMusic();
        StartCountdown(Dungeons.GetDungeonTime(GameplayMode), IsLostWithTime);
        SpawnEnemies().Forget();
    }

    public override void OnCloseMode()
    {
        PushTracking(BattleEndResultEnum.other);
        base.OnCloseMode();
        if (!isPaid)
        {
            UIService.ShowToastNotification(LocalizeService.GetLocalizedString(LocalizeConstant.DUNGEON_KEY_KEPT));
        }
    }

    /// <summary>Whether who runs out of time has lost.</summary>
    protected virtual bool IsLostWithTime => true;

    /// <summary>Brings the foes of a wave.</summary>
    protected abstract Task SpawnEnemies();

    /// <summary>Reports how the run went.</summary>
    protected abstract void Report(BattleEndResultEnum battleResult, DungeonTrackingBattleEndMemo memo);

    protected IReadOnlyList<DungeonEnemies> GetEnemies(int level) => Dungeons.Config.GetEnemies(GameplayMode, level);

    /// <summary>Lets the screen follow a boss that stands.</summary>
    protected void TellBoss(int instanceId) =>
        MessengerExtension.Pub(MessageId.boss_instance_id, new BossInstanceIdMessage(GameplayMode, instanceId, RestTime: 0));

    protected override Task OnPlayerDead()
    {
        PushTracking(BattleEndResultEnum.lose);
        return base.OnPlayerDead();
    }

    protected sealed override Task OnRunOutOfTime()
    {
        WorldMessenger.Pub<TScope, DungeonRunOutOfTimeMessage>(default);
        return OnTimeUp();
    }

    /// <summary>What follows when the time is up.</summary>
    protected virtual Task OnTimeUp() => base.OnRunOutOfTime();

    /// <summary>Shows that it is won, and what it has paid, and goes back.</summary>
    protected async Task ShowWin(IReadOnlyList<ResourceItem> rewards)
    {
        isPaid = true;
        PushTracking(BattleEndResultEnum.win);
        ShowWinActivity();
        await ReturnToCampaign();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }

    private void StartTracking() => trackingMemo = new DungeonTrackingBattleEndMemo
    {
        StageId = Level,
        LastStartTime = TimeService.CurrentTime,
        HeroUsed = [PlayerService.HeroService.GetHeroUsing()],
    };

    // The first end of a run is reported, and no other.
    private void PushTracking(BattleEndResultEnum battleResult)
    {
        if (trackingMemo is { } memo)
        {
            trackingMemo = null;
            memo.PlayTime += (TimeService.CurrentTime - memo.LastStartTime).TotalSeconds;
            memo.MaxWave = Reached;
            Report(battleResult, memo);
        }
    }
}
