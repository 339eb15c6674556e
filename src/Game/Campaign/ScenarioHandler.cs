using Character.Message;
using Gameplay.Campaign;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Sound;

namespace Gameplay.Mode.Campaign;

/// <summary>Shows the scenery, and times the pauses between waves and the transitions between stages.</summary>
public sealed class ScenarioHandler : ManagerModeCampaignSubscriber
{
    /// <summary>
    /// The seconds from the death of a wave's last enemy until the next wave starts. Short, because the new
    /// enemies still have to walk into view.
    /// </summary>
    private const float TimeToNextWave = 0.2f;
    private const float TimeBeforeBoss = 1.5f;
    private const float TimeBeforeClouds = 1.5f;
    private const float TimeBeforeFirstWave = 0.25f;

    // Beyond this distance the coordinates lose precision, so the scene starts again at its beginning.
    private const float MaxDistanceFromOrigin = 2000;

    private const float WarningTime = 1.2f;

    private readonly CloudTransitionEffect clouds = new();
    private readonly BossWarning bossWarning = new();
    private Coroutine pendingStep;
    private int sceneChangeCount;
    private bool givesBossPetal;

    /// <summary>Completes when the first scenery can be seen.</summary>
    public Task SceneryReady { get; private set; } = Task.CompletedTask;

    protected override int OpenOrder => SubscriberPriority.BeforeOthers;

    protected override void OpenModeCampaign()
    {
        givesBossPetal = false;
        Subscribe<BossWinMessage>(() => givesBossPetal = CampaignHelper.IsEndOfMap(CampaignService.GetCurrentStage()));
        Subscribe<CampaignWinMessage>(message => OnCampaignWin(message.WinType));
        Subscribe<CampaignLoseMessage>(() => OnCampaignLose().Forget());
        Subscribe<ClickFightBossMessage>(() => RestartScene(CampaignConstant.WAVE_BOSS));
        Subscribe<CampaignJumpMessage>(() => RestartScene(CampaignConstant.WAVE_MIN));
        Game.Interface.Add(clouds, 0);
        Game.Interface.Add(bossWarning, 0);
        Manager.PlayMusic(AudioClipName.bgm_normal_stage);
        CampaignService.CurrentWave = CampaignConstant.WAVE_MIN;
        SceneryReady = LoadBackground();
        NotifyChangeWave();
        pendingStep = After(TimeBeforeFirstWave, () =>
        {
            WorldMessenger.Pub<CampaignScope, HeroRespawnMessage>(default);
            StartNewWave();
        });
    }

    protected override void CloseModeCampaign()
    {
        pendingStep.Stop();
        clouds.Destroy();
        bossWarning.Destroy();
    }

    private static void StartNewWave() => WorldMessenger.Pub<CampaignScope, CampaignWaveStartMessage>(default);

    private static void NotifyChangeWave() =>
        WorldMessenger.Pub<CampaignScope, CampaignWaveChange>(new CampaignWaveChange(CampaignService.CurrentWave));

    private static void RefreshAndRemoveSkills()
    {
        WorldMessenger.Pub(default(SkillRemoveAllActiveObjectMessage));
        WorldMessenger.Pub(default(SkillRefreshColldownNewModeMessage));
    }

    private void OnCampaignWin(WinType winType)
    {
        if (winType == WinType.Boss)
        {
            TimeScaleHandler.SlowMotion(0.4f).Forget();
            ChangeScene(givesBossPetal ? PetalHandler.Duration : TimeBeforeClouds).Forget();
            return;
        }

        if (MathF.Abs(Manager.Player!.Object.Position.X) > MaxDistanceFromOrigin)
        {
            ChangeScene(TimeBeforeClouds).Forget();
            return;
        }

        Manager.PlayerPassStage();
        NotifyChangeWave();
        if (winType != WinType.BeforeBoss)
        {
            pendingStep = After(TimeToNextWave, StartNewWave);
            return;
        }

        RefreshAndRemoveSkills();
        const float timeBeforeWarning = TimeToNextWave + TimeBeforeBoss - WarningTime;
        pendingStep = After(timeBeforeWarning, () =>
        {
            bossWarning.Show();
            pendingStep = After(WarningTime, StartNewWave);
        });
    }

    private Task OnCampaignLose() => ChangeScene(TimeBeforeClouds);

    private void RestartScene(int wave)
    {
        // The old fight can be seen until the clouds have closed, but its end must not count for the new one.
        Manager.CallOffFight();
        CampaignService.CurrentWave = wave;
        ChangeScene(0).Forget();
    }

    // After a pause, clouds close, everything behind them is replaced, and they open again.
    private async Task ChangeScene(float pauseSeconds)
    {
        var sceneChangeNumber = ++sceneChangeCount;
        pendingStep.Stop();
        if (pauseSeconds > 0)
        {
            await Manager.DelayTime(pauseSeconds);
        }

        // Another change of scene has begun during the wait and replaces this one.
        if (sceneChangeNumber != sceneChangeCount)
        {
            return;
        }

        clouds.Close();
        await Manager.DelayTime(CloudTransitionEffect.ClosingTime, ignoreTimeScale: true);
        if (sceneChangeNumber != sceneChangeCount)
        {
            return;
        }

        Manager.ClearAllEnemies();
        WorldMessenger.Pub(default(DeSpawnAllCharacter));
        RefreshAndRemoveSkills();
        WorldMessenger.Pub<CampaignScope, HeroRespawnMessage>(default);
        NotifyChangeWave();
        Manager.PlayMusic(AudioClipName.bgm_normal_stage);
        clouds.Open(LoadBackground()).Forget();
        if (CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS)
        {
            // The boss only comes when the clouds are open, so that the player sees its entrance.
            bossWarning.Show();
            pendingStep = After(CloudTransitionEffect.ReopeningTime, StartNewWave);
        }
        else
        {
            StartNewWave();
        }
    }

    // The task completes when all pictures of the scenery are ready to be shown.
    private Task LoadBackground()
    {
        var map = Singleton.Of<LoadResourceService>().LoadCsv<CampaignConfigData>()
            .GetSpawnConfigData(CampaignService.GetCurrentStage());
        return Manager.ShowScenery(map.Background, [.. map.Enemies, map.BossType]);
    }
}
