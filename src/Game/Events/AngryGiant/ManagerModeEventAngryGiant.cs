using Enemy;
using EventAngryGiant;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Tracking;

namespace Gameplay.Mode.Event;

/// <summary>The battle against the angry giant of the league.</summary>
public sealed class ManagerModeEventAngryGiant : ManagerModeBase
{
    private readonly RunTracking tracking = new(
        static (result, memo) => FirebaseBattleEndTracker.LogBattleEndEventAngryGiant(result, memo, League.Rank));

    public override GameplayMode GameplayMode => GameplayMode.event_angry_giant;

    public override string GiantTitle => Text(LocalizeConstant.LEAGUE_GIANT);

    private static EventAngryGiantService League => PlayerService.EventService.EventAngryGiantService;

    public override async Task OnOpenModeAsync()
    {
        await base.OnOpenModeAsync();
        await ShowScenery("backgrounds/event_angry_giant", [EnemyType.e_angry_event]);
        await OpenScreen(ScreenType.screen_event_angry_giant);
        SpawnHero();
        StartWave();
        tracking.StartTracking(League.BattleLevel);
        PlayBossMusic();
        Enter().Forget();
    }

    public override void OnCloseMode()
    {
        tracking.PushTracking(BattleEndResultEnum.other, maxWave: 1);
        base.OnCloseMode();
    }

    protected override Task OnAllEnemyDead()
    {
        MessengerExtension.Pub(MessageId.event_angry_giant_win);
        EndFight(hasWon: true);
        ShowWinActivity();
        return End(BattleEndResultEnum.win);
    }

    protected override Task OnPlayerDead()
    {
        ShowToastDefeated();
        return End(BattleEndResultEnum.lose);
    }

    protected override Task OnRunOutOfTime()
    {
        WorldMessenger.Pub<AngryGiantScope, DungeonRunOutOfTimeMessage>(default);
        ShowToastTimeOut();
        return End(BattleEndResultEnum.other);
    }

    // The countdown starts when the giant has taken his place.
    private async Task Enter()
    {
        var giant = League.GetBattleLevelData();
        var boss = await SpawnBigBoss(new EnemySpawn(EnemyType.e_angry_event, giant.AttackStat, giant.HealthStat));
        PublishBoss(boss.InstanceId);
        StartCountdown(PlayerService.EffectService.GetBossBattleTime(League.Config.BattleDuration));
    }

    private async Task End(BattleEndResultEnum result)
    {
        tracking.PushTracking(result, maxWave: 1);
        var rewards = League.OnBattleEnd(result == BattleEndResultEnum.win);
        await ReturnToCampaign();
        await EventAngryGiantService.Return();
        UIService.ShowRewards(rewards, checkCondition: true, useActivity: false);
    }
}
