using Enemy;
using EventAngryGiant;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Event;

/// <summary>The game mode of the Angry Giant event: the fight against the giant.</summary>
public sealed class ManagerModeEventAngryGiant : ManagerModeBase
{
    private readonly RunTracking tracking = new(
        static (result, memo) => FirebaseBattleEndTracker.LogBattleEndEventAngryGiant(result, memo, Service.Rank));

    public override GameplayMode GameplayMode => GameplayMode.event_angry_giant;

    public override string BigBossTitle => Text(LocalizeConstant.LEAGUE_GIANT);

    private static EventAngryGiantService Service => PlayerService.EventService.EventAngryGiantService;

    public override async Task OnOpenModeAsync()
    {
        await base.OnOpenModeAsync();
        await ShowScenery("backgrounds/event_angry_giant", [EnemyType.e_angry_event]);
        await OpenScreen(ScreenType.screen_event_angry_giant);
        SpawnHero();
        StartWave();
        tracking.StartTracking(Service.BattleLevel);
        PlayBossMusic();
        SpawnGiant().Forget();
    }

    public override void OnCloseMode()
    {
        tracking.PushTracking(BattleEndResultEnum.other, progress: 1);
        base.OnCloseMode();
    }

    protected override Task OnAllEnemyDead()
    {
        MessengerExtension.Pub(MessageId.event_angry_giant_win);
        EndFight(hasWon: true);
        ShowWinActivity();
        return FinishFight(BattleEndResultEnum.win);
    }

    protected override Task OnPlayerDead()
    {
        ShowToastDefeated();
        return FinishFight(BattleEndResultEnum.lose);
    }

    protected override Task OnRunOutOfTime()
    {
        WorldMessenger.Pub<AngryGiantScope, DungeonRunOutOfTimeMessage>(default);
        ShowToastTimeOut();
        return FinishFight(BattleEndResultEnum.other);
    }

    // The countdown starts when the giant has taken his place.
    private async Task SpawnGiant()
    {
        var giant = Service.GetBattleLevelData();
        var boss = await SpawnBigBoss(new EnemySpawn(EnemyType.e_angry_event, giant.AttackStat, giant.HealthStat));
        PublishBoss(boss.InstanceId);
        StartCountdown(PlayerService.EffectService.GetBossBattleTime(Service.Config.BattleDuration));
    }

    private async Task FinishFight(BattleEndResultEnum result)
    {
        tracking.PushTracking(result, progress: 1);
        var rewards = Service.OnBattleEnd(result == BattleEndResultEnum.win);
        await ReturnToCampaign();
        await EventAngryGiantService.ReopenAfterFight();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }
}
