using Gameplay.Campaign;
using Gameplay.Mode;

namespace Game.Tests.Campaign;

public sealed class HudTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly TrueCampaign campaign;
    private readonly CampaignLevelProgressUi hud;

    public HudTests()
    {
        campaign = new TrueCampaign(folder, 10105);
        hud = campaign.Game.Interface.Add(new CampaignLevelProgressUi());
        campaign.Seconds(1);
    }

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void What_changed_while_it_was_hidden_is_right_when_it_is_shown_again()
    {
        hud.Active = false;
        campaign.AskForBoss();
        hud.Active = true;
        Assert.True(hud.Find<UIBossHealth>()!.Active);
        Assert.True(hud.Find<UIInGameTimeCount>()!.Active);
        Assert.False(hud.ChallengeButton.IsActive);

        hud.Active = false;
        campaign.FellHero();
        campaign.Seconds(4);
        hud.Active = true;
        Assert.Equal(CampaignConstant.WAVE_LOOP, PlayerService.CampaignService.CurrentWave);
        Assert.False(hud.Find<UIBossHealth>()!.Active);
        Assert.True(hud.ChallengeButton.IsActive);

        hud.Active = false;
        PlayerService.CampaignService.CheatState(10307);
        hud.Active = true;
        Assert.Equal(CampaignHelper.GetLocalizeStage(10307), hud.Find<Label>()!.Text);
    }

    [Fact]
    public void The_bar_follows_its_boss_and_the_challenge_is_asked_for_once()
    {
        campaign.AskForBoss();
        var bar = hud.Find<UIBossHealth>()!.Find<ProgressBar>()!;
        var boss = ManagerModeBase.Instance!.AliveEnemies.Values.Single();
        campaign.Hero.CharacterStatsBridge.ChangeHealthByPercent(0.3f);
        Assert.Equal(1, bar.Value);
        boss.CharacterStatsBridge.ChangeHealthByPercent(0.4f);
        Assert.Equal(0.4f, bar.Value);

        campaign.FellHero();
        campaign.Seconds(4);
        var challenge = (Button)hud.ChallengeButton;
        challenge.Click();
        Assert.False(challenge.Visible);
        Assert.True(campaign.Until(() => ManagerModeBase.Instance.AliveEnemies.Count == 1 &&
            PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS, 4));
    }
}
