using Character;
using Enemy;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;

namespace Game.Tests.Dungeons;

/// <summary>Plays whole runs of the dungeons.</summary>
public sealed class DungeonModeTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;
    private readonly DungeonService dungeons;

    public DungeonModeTests()
    {
        campaign = new CampaignHost(folder);
        campaign.RunSeconds(1);
        dungeons = PlayerService.DungeonService;
    }

    private static ManagerModeBase Mode => ManagerModeBase.Instance!;

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData(GameplayMode.gem_dungeon, 5)]
    [InlineData(GameplayMode.gold_dungeon, 1)]
    [InlineData(GameplayMode.relic_dungeon, 20)]
    public void A_won_run_uses_a_key_and_unlocks_the_next_level(GameplayMode mode, int enemyCount)
    {
        EnterDungeon(mode);
        var killCount = 0;
        while (Mode.Countdown.IsRunning)
        {
            Assert.True(campaign.RunUntil(static () => Mode.AliveEnemies.Count > 0 || !Mode.Countdown.IsRunning, 10));
            foreach (var enemy in Mode.AliveEnemies.Values.ToArray())
            {
                Assert.Equal(1, dungeons.GetCurrentDungeonLevel(mode));
                killCount++;
                campaign.Kill(enemy);
            }
        }

        Assert.Equal(enemyCount, killCount);
        Assert.Equal((1, 2), (dungeons.GetKeys(mode), dungeons.GetCurrentDungeonLevel(mode)));

        // A projectile that kills the hero after the victory changes nothing.
        campaign.KillHero();
        WaitForCampaign();
        Assert.Equal(1, dungeons.GetKeys(mode));
    }

    [Theory]
    [InlineData(GameplayMode.gem_dungeon, false)]
    [InlineData(GameplayMode.gold_dungeon, true)]
    [InlineData(GameplayMode.relic_dungeon, true)]
    public void A_lost_run_does_not_use_a_key(GameplayMode mode, bool isTimeout)
    {
        EnterDungeon(mode);
        if (isTimeout)
        {
            campaign.Hero.SetImmortal(true);
            Assert.True(campaign.RunUntil(static () => !Mode.Countdown.IsRunning, 70));
        }
        else
        {
            campaign.KillHero();
        }

        WaitForCampaign();
        Assert.Equal((2, 1), (dungeons.GetKeys(mode), dungeons.GetCurrentDungeonLevel(mode)));
    }

    [Theory]
    [InlineData("dead")]
    [InlineData("timeout")]
    [InlineData("highest level")]
    public void Every_end_of_a_trait_dungeon_run_uses_one_key_and_saves_its_level(string end)
    {
        EnterDungeon(GameplayMode.trait_dungeon);
        Assert.True(campaign.RunUntil(static () => Mode.AliveEnemies.Count > 0, 10));
        campaign.Hero.SetImmortal(true);
        var boss = Mode.AliveEnemies.Values.Single();
        var (firstLevelHealth, secondLevelHealth) = (GetHealth(1), GetHealth(2));

        // The damage is the health of the first level and half of that of the second.
        Hit(boss, firstLevelHealth + (secondLevelHealth / 2));
        Assert.Equal(2, GetLevel(boss));
        Hit(boss, secondLevelHealth / 4);
        Assert.Equal(2, GetLevel(boss));
        Assert.False(boss.CharacterStatsBridge.IsDead());
        Assert.False(boss.CharacterDamageBridge.IsPredictDead());
        switch (end)
        {
            case "dead":
                campaign.KillHero();
                break;
            case "timeout":
                Assert.True(campaign.RunUntil(static () => !Mode.Countdown.IsRunning, 70));
                break;
            default:
                Hit(boss, new BigNumber(UnitType.J, 1));
                Assert.InRange(GetLevel(boss), 400, 2000);
                break;
        }

        var level = GetLevel(boss);
        Hit(boss, new BigNumber(UnitType.Z, 1));
        campaign.KillHero();
        Assert.Equal(level, GetLevel(boss));
        WaitForCampaign();
        Assert.Equal(
            (1, level), (dungeons.GetKeys(GameplayMode.trait_dungeon), dungeons.GetCurrentDungeonLevel(GameplayMode.trait_dungeon)));
    }

    [Fact]
    public void Leaving_a_dungeon_does_not_use_a_key()
    {
        EnterDungeon(GameplayMode.trait_dungeon);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        WaitForCampaign();
        Assert.Equal(2, dungeons.GetKeys(GameplayMode.trait_dungeon));
        Assert.False(dungeons.IsPlayedTraitDungeon());
    }

    private static int GetLevel(CharacterBridge boss) => ((EnemyStatsBridge)boss.CharacterStatsBridge).Level;

    private BigNumber GetHealth(int level) => dungeons.Config.GetEnemies(GameplayMode.trait_dungeon, level)[0].Enemy.HealthStat;

    private void Hit(CharacterBridge boss, BigNumber damage)
    {
        var hit = new DamageTransfer(damage, false, campaign.Hero, boss);
        boss.CharacterDamageBridge.OnDamageComingPredict(hit);
        boss.CharacterDamageBridge.TakeDamage(hit);
        boss.CharacterDamageBridge.OnDamageLanded(hit);
    }

    private void EnterDungeon(GameplayMode mode)
    {
        Singleton.Of<GameplayModeController>().OpenGameplayMode(mode);
        Assert.True(campaign.RunUntil(() => Mode.GameplayMode == mode && Mode.Countdown.IsRunning, 10));
    }

    private void WaitForCampaign() => Assert.True(campaign.RunUntil(static () => Mode.GameplayMode == GameplayMode.campaign, 5));
}
