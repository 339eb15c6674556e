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
    private readonly TrueCampaign campaign;
    private readonly DungeonService dungeons;

    public DungeonModeTests()
    {
        campaign = new TrueCampaign(folder);
        campaign.Seconds(1);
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
    public void A_won_dungeon_pays_and_leads_back(GameplayMode mode, int enemies)
    {
        Enter(mode);
        var fallen = 0;
        while (Mode.Countdown.IsRunning)
        {
            Assert.True(campaign.Until(static () => Mode.AliveEnemies.Count > 0 || !Mode.Countdown.IsRunning, 10));
            foreach (var enemy in Mode.AliveEnemies.Values.ToArray())
            {
                Assert.Equal(1, dungeons.GetCurrentDungeonLevel(mode));
                fallen++;
                campaign.Fell(enemy);
            }
        }

        Assert.Equal(enemies, fallen);
        Assert.Equal((1, 2), (dungeons.GetKeys(mode), dungeons.GetCurrentDungeonLevel(mode)));

        // A shot that kills the hero after the victory changes nothing.
        campaign.FellHero();
        ReturnHome();
        Assert.Equal(1, dungeons.GetKeys(mode));
    }

    [Theory]
    [InlineData(GameplayMode.gem_dungeon, false)]
    [InlineData(GameplayMode.gold_dungeon, true)]
    [InlineData(GameplayMode.relic_dungeon, true)]
    public void A_lost_dungeon_keeps_its_key(GameplayMode mode, bool isLate)
    {
        Enter(mode);
        if (isLate)
        {
            campaign.Hero.SetImmortal(true);
            Assert.True(campaign.Until(static () => !Mode.Countdown.IsRunning, 70));
        }
        else
        {
            campaign.FellHero();
        }

        ReturnHome();
        Assert.Equal((2, 1), (dungeons.GetKeys(mode), dungeons.GetCurrentDungeonLevel(mode)));
    }

    [Theory]
    [InlineData("fallen")]
    [InlineData("late")]
    [InlineData("at the top")]
    public void Every_end_of_the_trait_dungeon_pays_once(string end)
    {
        Enter(GameplayMode.trait_dungeon);
        Assert.True(campaign.Until(static () => Mode.AliveEnemies.Count > 0, 10));
        campaign.Hero.SetImmortal(true);
        var coach = Mode.AliveEnemies.Values.Single();
        var (first, second) = (Health(1), Health(2));

        // The damage is the health of the first level and half of that of the second.
        Strike(coach, first + (second / 2));
        Assert.Equal(2, Level(coach));
        Strike(coach, second / 4);
        Assert.Equal(2, Level(coach));
        Assert.False(coach.CharacterStatsBridge.IsDead());
        Assert.False(coach.CharacterDamageBridge.IsPredictDead());
        switch (end)
        {
            case "fallen":
                campaign.FellHero();
                break;
            case "late":
                Assert.True(campaign.Until(static () => !Mode.Countdown.IsRunning, 70));
                break;
            default:
                Strike(coach, new BigNumber(UnitType.J, 1));
                Assert.InRange(Level(coach), 400, 2000);
                break;
        }

        var level = Level(coach);
        Strike(coach, new BigNumber(UnitType.Z, 1));
        campaign.FellHero();
        Assert.Equal(level, Level(coach));
        ReturnHome();
        Assert.Equal(
            (1, level), (dungeons.GetKeys(GameplayMode.trait_dungeon), dungeons.GetCurrentDungeonLevel(GameplayMode.trait_dungeon)));
    }

    [Fact]
    public void Who_runs_away_keeps_the_key()
    {
        Enter(GameplayMode.trait_dungeon);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        ReturnHome();
        Assert.Equal(2, dungeons.GetKeys(GameplayMode.trait_dungeon));
        Assert.False(dungeons.IsPlayedTraitDungeon());
    }

    private static int Level(CharacterBridge coach) => ((EnemyStatsBridge)coach.CharacterStatsBridge).Level;

    private BigNumber Health(int level) => dungeons.Config.GetEnemies(GameplayMode.trait_dungeon, level)[0].Enemy.HealthStat;

    private void Strike(CharacterBridge coach, BigNumber damage)
    {
        var hit = new DamageTransfer(damage, false, campaign.Hero, coach);
        coach.CharacterDamageBridge.OnDamageComingPredict(hit);
        coach.CharacterDamageBridge.TakeDamage(hit);
        coach.CharacterDamageBridge.OnDamageLanded(hit);
    }

    private void Enter(GameplayMode mode)
    {
        Singleton.Of<GameplayModeController>().OpenGameplayMode(mode);
        Assert.True(campaign.Until(() => Mode.GameplayMode == mode && Mode.Countdown.IsRunning, 10));
    }

    private void ReturnHome() => Assert.True(campaign.Until(static () => Mode.GameplayMode == GameplayMode.campaign, 5));
}
