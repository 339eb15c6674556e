/*
 * Opens a small test mode inside a running campaign and checks the shared rules for endings, big
 * boss entrances and walking speed. The constructor registers the mode's template, lets the
 * campaign start, and only then opens the mode, whose opening spawns the hero and starts the wave.
 * TestMode notes each ending before it hands over to the base class, so the tests can see which
 * endings were reached and how often.
 */
using Character;
using Enemy;
using Gameplay;
using Gameplay.Mode;

namespace Game.Tests.Battle;

/// <summary>Tests what <see cref="ManagerModeBase"/> does for every battle mode.</summary>
public sealed class ManagerModeBaseTests : IDisposable
{
    private static readonly BigNumber LowValue = new(UnitType.normal, 1);
    private static readonly BigNumber HugeValue = new(UnitType.Z, 1);
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;
    private readonly TestMode mode = new();

    public ManagerModeBaseTests()
    {
        campaign = new CampaignHost(folder);
        // The template returns the test's own mode object, which lets the tests call it and read
        // its results directly.
        campaign.Game.Templates.Register("gameplay_mode_mine", () => new SceneObject { Components = [mode] });
        campaign.RunSeconds(1);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.mine);
        campaign.RunSeconds(0.1);
    }

    public void Dispose()
    {
        // The campaign was built on the folder, so it is disposed first.
        campaign.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("won")]
    [InlineData("dead")]
    [InlineData("timeout")]
    public void A_fight_ends_once_and_then_the_campaign_opens(string result)
    {
        var enemy = mode.SpawnEnemy(new EnemySpawn(EnemyType.e_gold_dungeon, LowValue, HugeValue) { IsBoss = true }, distance: 7);
        mode.StartCountdown(3);
        if (result == "timeout")
        {
            campaign.RunSeconds(2.9);
            Assert.Empty(mode.Results);
            campaign.RunSeconds(0.2);
        }

        // Both sides die in either case, the second one after the fight has been decided, and in
        // the timeout case both die too late. Only the first ending may be recorded.
        campaign.Kill(result == "won" ? enemy : campaign.Hero);
        campaign.Kill(result == "won" ? campaign.Hero : enemy);
        Assert.Equal([result], mode.Results);
        campaign.RunSeconds(3);
        Assert.Equal([result], mode.Results);
        Assert.Equal(GameplayMode.campaign, ManagerModeBase.Instance!.GameplayMode);
    }

    [Fact]
    public async Task The_fight_begins_after_the_entrances_of_all_big_bosses()
    {
        var smallEnemy = mode.SpawnEnemy(new EnemySpawn(EnemyType.e1, LowValue, HugeValue), distance: 7);
        var firstBoss = mode.SpawnBigBoss(new EnemySpawn(EnemyType.b1, LowValue, HugeValue));
        campaign.RunSeconds(1);
        var secondBoss = mode.SpawnBigBoss(new EnemySpawn(EnemyType.e_trait_dungeon, LowValue, HugeValue), distance: 8.5f);
        // At 2.5 seconds the first boss has finished its entrance, but the second, which came a
        // second later, has not. Until it has, even the small enemy must refuse damage.
        campaign.RunSeconds(1.5);
        Assert.True(firstBoss.IsCompleted);
        Assert.True(mode.IsSpawningBoss);
        Assert.False(smallEnemy.CharacterDamageBridge.TakeDamage(new DamageTransfer(HugeValue, false, campaign.Hero)));
        campaign.RunSeconds(1);
        Assert.False(mode.IsSpawningBoss);
        // The clock has been run past both entrances, so these awaits yield the bosses. The list
        // must keep the order of spawning.
        Assert.Equal([smallEnemy, await firstBoss, await secondBoss], mode.AliveEnemies.Values);
    }

    [Fact]
    public void A_large_boss_can_walk_at_a_speed_set_by_its_mode()
    {
        campaign.Hero.SetImmortal(true);
        var fastBoss = mode.SpawnEnemy(new EnemySpawn(EnemyType.b3, LowValue, HugeValue) { IsBoss = true }, distance: 20);
        var slowBoss = mode.SpawnEnemy(
            new EnemySpawn(EnemyType.b3, LowValue, HugeValue) { IsBoss = true, SpeedFactor = 0.5f }, distance: 20);
        Assert.Equal(fastBoss.CharacterStateController.MoveSpeed, slowBoss.CharacterStateController.MoveSpeed * 2, 0.01f);
        var startX = fastBoss.Object.Position.X;
        campaign.RunSeconds(2);
        // Equal proportions would also hold for bosses that stand still, so the fast one must
        // really approach.
        Assert.True(fastBoss.Object.Position.X < startX - 1);
    }

    private sealed class TestMode : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public List<string> Results { get; } = [];

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            SpawnHero();
            StartWave();
        }

        protected override Task OnAllEnemyDead() => RecordResult("won", base.OnAllEnemyDead);

        protected override Task OnPlayerDead() => RecordResult("dead", base.OnPlayerDead);

        protected override Task OnRunOutOfTime() => RecordResult("timeout", base.OnRunOutOfTime);

        private Task RecordResult(string result, Func<Task> continuation)
        {
            // Recorded before the base class runs, so a repeated ending shows up even if the base
            // class would ignore it.
            Results.Add(result);
            return continuation();
        }
    }
}
