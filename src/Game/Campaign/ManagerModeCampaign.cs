using Character;
using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;

namespace Gameplay.Mode.Campaign;

/// <summary>The game mode of the campaign: endless stages, each with four waves and a boss.</summary>
public sealed class ManagerModeCampaign : ManagerModeBase
{
    public override GameplayMode GameplayMode => GameplayMode.campaign;

    public override string BigBossTitle => Text(
        LocalizeConstant.BOSS_OF, CampaignHelper.GetLocalizeMap(PlayerService.CampaignService.GetCurrentStage()));

    public override bool IsBigBossFight => base.IsBigBossFight || PlayerService.CampaignService.IsBigBossWave;

    private BattleHandler Battle => field ??= Object.Get<BattleHandler>()!;

    public override async Task OnOpenModeAsync()
    {
        await base.OnOpenModeAsync();
        WorldMessenger.Pub<CampaignScope, OpenModeMessage>(new OpenModeMessage(this));
        await Object.Get<ScenarioHandler>()!.SceneryReady;
    }

    public override void OnCloseMode()
    {
        WorldMessenger.Pub<CampaignScope, CloseModeMessage>(default);
        base.OnCloseMode();
    }

    protected override void OnEnemyDead(CharacterBridge enemy) => WorldMessenger.Pub(new EnemyCampaignDieMessage(
        PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS, enemy.HitPosition));

    protected override Task OnAllEnemyDead()
    {
        Battle.OnAllEnemyDead();
        return Task.CompletedTask;
    }

    protected override Task OnPlayerDead()
    {
        Battle.OnLose();
        return Task.CompletedTask;
    }

    protected override Task OnRunOutOfTime()
    {
        WorldMessenger.Pub<CampaignScope, BossOutOfTimeMessage>(default);
        return Task.CompletedTask;
    }
}
