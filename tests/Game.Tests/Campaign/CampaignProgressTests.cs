using Gameplay.Campaign;
using Gameplay.Mode;

namespace Game.Tests.Campaign;

public sealed class CampaignProgressTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;
    private readonly CampaignLevelProgressUi view;

    public CampaignProgressTests()
    {
        campaign = new CampaignHost(folder, 10105);
        view = campaign.Game.Interface.Add(new CampaignLevelProgressUi());
        campaign.RunSeconds(1);
    }

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_progress_view_is_up_to_date_when_shown_again()
    {
        view.Active = false;
        campaign.StartBossFight();
        view.Active = true;
        Assert.True(view.Find<UIBossHealth>()!.Active);
        Assert.True(view.Find<UIInGameTimeCount>()!.Active);
        Assert.False(view.ChallengeButton.IsActive);

        view.Active = false;
        campaign.KillHero();
        campaign.RunSeconds(4);
        view.Active = true;
        Assert.Equal(CampaignConstant.WAVE_LOOP, PlayerService.CampaignService.CurrentWave);
        Assert.False(view.Find<UIBossHealth>()!.Active);
        Assert.True(view.ChallengeButton.IsActive);

        view.Active = false;
        PlayerService.CampaignService.CheatState(10307);
        view.Active = true;
        Assert.Equal(CampaignHelper.GetLocalizeStage(10307), view.Find<Label>()!.Text);
    }

    [Fact]
    public void The_bar_shows_the_health_of_the_boss_and_the_challenge_button_works_once()
    {
        campaign.StartBossFight();
        var healthBar = view.Find<UIBossHealth>()!.Find<ProgressBar>()!;
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        campaign.Hero.CharacterStatsBridge.ChangeHealthByPercent(0.3f);
        Assert.Equal(1, healthBar.Value);
        boss.CharacterStatsBridge.ChangeHealthByPercent(0.4f);
        Assert.Equal(0.4f, healthBar.Value);

        campaign.KillHero();
        campaign.RunSeconds(4);
        var challengeButton = (Button)view.ChallengeButton;
        challengeButton.Click();
        Assert.False(challengeButton.Visible);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance.AliveEnemies.Count == 1 &&
            PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS, 4));
    }
}
