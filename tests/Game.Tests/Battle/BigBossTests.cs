using Gameplay;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using PubSub.Scope;
using Skill;

namespace Game.Tests.Battle;

public sealed class BigBossTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;

    public BigBossTests()
    {
        campaign = new CampaignHost(folder, 10110);
        campaign.RunSeconds(1);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        Assert.True(campaign.RunUntil(static () => ManagerModeBase.Instance!.IsSpawningBoss));
    }

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void The_fight_and_its_countdown_begin_after_the_entrance()
    {
        // The cast is refused, as a skill that is cast during the boss's entrance would hit no enemy.
        var skills = SingleBehaviour.Of<SkillManager>();
        Assert.False(skills.ActiveSkill(104));
        campaign.RunSeconds(1.5);
        Assert.Empty(ManagerModeBase.Instance!.AliveEnemies);
        Assert.Equal(1, campaign.Hero.CharacterStatsBridge.GetCurrentHealthPercent());
        Assert.Equal(0, ManagerModeBase.Instance.Countdown.SecondsLeft);
        Assert.True(campaign.RunUntil(() => ManagerModeBase.Instance.AliveEnemies.Count == 1, 2));
        Assert.False(ManagerModeBase.Instance.IsSpawningBoss);
        Assert.True(skills.ActiveSkill(104));
        Assert.Equal(30, ManagerModeBase.Instance.Countdown.SecondsLeft, 0.1f);
        Assert.True(campaign.RunUntil(() => campaign.Hero.CharacterStatsBridge.GetCurrentHealthPercent() < 1, 5));
    }

    [Fact]
    public void An_interrupted_entrance_does_not_affect_the_next_fight()
    {
        // The player challenges the boss again, and opens a game mode during the second entrance.
        campaign.RunSeconds(0.5);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        campaign.RunSeconds(0.1);
        Assert.False(ManagerModeBase.Instance!.IsSpawningBoss);
        Assert.True(campaign.RunUntil(static () => ManagerModeBase.Instance.IsSpawningBoss));
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        campaign.RunSeconds(4);
        Assert.False(ManagerModeBase.Instance.IsSpawningBoss);
        Assert.Equal(1, PlayerService.CampaignService.CurrentWave);
        Assert.Equal(4, ManagerModeBase.Instance.AliveEnemies.Count);
    }
}
