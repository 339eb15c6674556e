using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Message;
using PubSub.Scope;
using Tutorial;

namespace UI;

/// <summary>How far the hero is on the present stage: the waves, the boss with its time, or the way back to it.</summary>
public sealed class CampaignLevelProgressUi : Box
{
    private const float StepTime = 0.5f;
    private const float Length = 460;

    // Where the bar's marks lie.
    private static readonly float[] Places = [0.046f, 0.284f, 0.523f, 0.762f];

    private readonly Label levelTxt = new(TextStyle.Title with { Size = 36 }) { Align = TextAlign.Center };
    private readonly Picture loopStageIcon = new("icon_menu/auto") { Size = 44 };
    private readonly LoadingBar stageLoadingBar = new() { Height = 24, Anchor = Anchor.FillAcross };
    private readonly StageUi[] waves =
        [.. Places.Select(static place => new StageUi { Anchor = Anchor.At(place, 0.5f) })];
    private readonly Box stageProgressObj;
    private readonly BaseButtonUI bossChallengeBtn;
    private readonly Column stage;
    private readonly UIBossHealth bossHealthUI = new() { Anchor = Anchor.Top };
    private readonly UIInGameTimeCount bossFightInGameTime = new() { Anchor = Anchor.Top, Margin = (0, 116, 0, 0) };

    public CampaignLevelProgressUi()
    {
        stageProgressObj = new Box
        {
            Width = Length,
            Height = 62,
            Children = [stageLoadingBar, .. waves, new BossMark { Size = 62, Anchor = Anchor.Right, Offset = new(12, 0) }],
        };
        bossChallengeBtn = new BaseButtonUI(ButtonLook.Red, LocalizeService.GetLocalizedString(LocalizeConstant.FIGHT))
        {
            Width = 280,
            Height = 84,
            Clicked = OnClickChallengeBoss,
        };
        bossChallengeBtn.Add(new Picture("icon_menu/skull") { Size = 50 }, 0);
        stage = new Column
        {
            Align = Anchor.Middle,
            Anchor = Anchor.Top,
            Children =
            [
                new Row { Gap = 10, Children = [loopStageIcon, levelTxt] },
                stageProgressObj,
                bossChallengeBtn,
            ],
        };
        Anchor = Anchor.FillTop;
        Margin = (0, 124, 0, 0);
        Children = [stage, bossHealthUI, bossFightInGameTime];
    }

    /// <summary>What challenges the boss again, while the hero walks on without it.</summary>
    public Node ChallengeButton => bossChallengeBtn;

    private static CampaignService Campaign => PlayerService.CampaignService;

    protected override void Created()
    {
        WorldMessenger.Sub<CampaignScope, CampaignStageChange>(SetStageName).AddTo(this);
        WorldMessenger.Sub<CampaignScope, CampaignWaveChange>(to => SetWave(to.CurrentWave, StepTime)).AddTo(this);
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
        stageProgressObj.Active = !isLoop;
        stage.Active = true;
        bossHealthUI.Active = bossFightInGameTime.Active = false;
        var step = isLoop ? 0 : wave == CampaignConstant.WAVE_BOSS ? waves.Length : wave - 1;
        stageLoadingBar.SetData(step, seconds);
        for (var i = 0; i < waves.Length; i++)
        {
            waves[i].SetPlace(i - step);
        }

        if (isLoop && !PlayerService.TutorialService.IsFirstTapFightBoss())
        {
            TutorialHand.PointAt(this, bossChallengeBtn, TutorialHandDirection.right_up, afterFrames: 2);
        }
        else
        {
            TutorialHand.Hide(this);
        }
    }

    private void ShowBoss(int bossInstanceId)
    {
        stage.Active = false;
        bossHealthUI.Active = bossFightInGameTime.Active = true;
        bossHealthUI.InitData(bossInstanceId);
    }
}
