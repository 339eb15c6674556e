using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;

namespace UI;

/// <summary>The progress on the current stage: the waves, the boss and its time, or the button to fight it.</summary>
public sealed class CampaignLevelProgressUi : Box
{
    private const float WaveBarMoveTime = 0.5f;

    private readonly Label levelTxt = new(TextStyle.Title with { Size = 36 }) { Align = TextAlign.Center };
    private readonly Picture loopStageIcon = new("icon_menu/auto") { Size = 44 };
    private readonly WaveBar waveBar = new(CampaignConstant.WAVE_MAX - 1, hasBoss: true);
    private readonly BaseButtonUI bossChallengeBtn;
    private readonly Column stageProgress;
    private readonly UIBossHealth bossHealthUI = new() { Anchor = Anchor.Top };
    private readonly UIInGameTimeCount bossFightInGameTime = new() { Anchor = Anchor.Top, Margin = (0, 116, 0, 0) };

    public CampaignLevelProgressUi()
    {
        bossChallengeBtn = new BaseButtonUI(ButtonStyle.Red, Text(LocalizeConstant.FIGHT))
        {
            Width = 280,
            Height = 84,
            Clicked = OnClickChallengeBoss,
        };
        bossChallengeBtn.Add(new Picture("icon_menu/skull") { Size = 50 }, 0);
        stageProgress = new Column
        {
            Align = Anchor.Middle,
            Anchor = Anchor.Top,
            Children =
            [
                new Row { Gap = 14, Children = [loopStageIcon, levelTxt, bossChallengeBtn] },
                waveBar,
            ],
        };
        Anchor = Anchor.FillTop;
        Margin = (0, 124, 0, 0);
        Children = [stageProgress, bossHealthUI, bossFightInGameTime];
    }

    /// <summary>The button that challenges the boss again.</summary>
    public Node ChallengeButton => bossChallengeBtn;

    private static CampaignService Campaign => PlayerService.CampaignService;

    protected override void Created()
    {
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(SetStageName).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignWaveChange>(message => SetWave(message.CurrentWave, WaveBarMoveTime)).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() => bossChallengeBtn.Visible = false).AddTo(this);
        WorldMessenger.Sub<CampaignScope, BossInstanceIdMessage>(boss => ShowBoss(boss.BossInstanceId)).AddTo(this);
    }

    protected override void Enabled()
    {
        SetStageName();
        SetWave(Campaign.CurrentWave, 0);
        if (Campaign.CurrentWave == CampaignConstant.WAVE_BOSS &&
            ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign, AliveEnemies: { Count: > 0 } bosses })
        {
            ShowBoss(bosses.Keys.First());
        }
    }

    private void OnClickChallengeBoss()
    {
        bossChallengeBtn.Visible = false;
        if (!PlayerService.TutorialService.IsFirstTapFightBoss())
        {
            PlayerService.TutorialService.SetFirstTapBossFight();
        }

        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
    }

    private void SetStageName() => levelTxt.Text = CampaignHelper.GetLocalizeStage(Campaign.GetCurrentStage());

    private void SetWave(int wave, float seconds)
    {
        var isLoop = wave == CampaignConstant.WAVE_LOOP;
        loopStageIcon.Active = bossChallengeBtn.Active = isLoop;
        bossChallengeBtn.Visible = true;
        waveBar.Active = !isLoop;
        stageProgress.Active = true;
        bossHealthUI.Active = bossFightInGameTime.Active = false;
        waveBar.SetWave(
            isLoop ? 0 : wave == CampaignConstant.WAVE_BOSS ? CampaignConstant.WAVE_MAX - 1 : wave - CampaignConstant.WAVE_MIN,
            seconds);
    }

    private void ShowBoss(int bossInstanceId)
    {
        stageProgress.Active = false;
        bossHealthUI.Active = bossFightInGameTime.Active = true;
        bossHealthUI.InitData(bossInstanceId);
    }
}
