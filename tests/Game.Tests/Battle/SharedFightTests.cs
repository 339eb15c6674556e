using Character;
using Enemy;
using Gameplay;
using Gameplay.Mode;

namespace Game.Tests.Battle;

/// <summary>Tests what <see cref="ManagerModeBase"/> does for every battle mode.</summary>
public sealed class SharedFightTests : IDisposable
{
    private static readonly BigNumber Little = new(UnitType.normal, 1);
    private static readonly BigNumber Much = new(UnitType.Z, 1);
    private readonly TempFolder folder = new();
    private readonly TrueCampaign campaign;
    private readonly Duel duel = new();

    public SharedFightTests()
    {
        campaign = new TrueCampaign(folder);
        campaign.Game.Templates.Register("gameplay_mode_mine", () => new SceneObject { Components = [duel] });
        campaign.Seconds(1);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.mine);
        campaign.Seconds(0.1);
    }

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Theory]
    [InlineData("won")]
    [InlineData("fallen")]
    [InlineData("late")]
    public void A_fight_ends_once_and_leads_back_to_the_campaign(string end)
    {
        var enemy = duel.SpawnEnemy(new EnemySpawn(EnemyType.e_gold_dungeon, Little, Much) { IsBoss = true }, distance: 7);
        duel.StartCountdown(3);
        if (end == "late")
        {
            campaign.Seconds(2.9);
            Assert.Empty(duel.Ends);
            campaign.Seconds(0.2);
        }

        campaign.Fell(end == "won" ? enemy : campaign.Hero);
        campaign.Fell(end == "won" ? campaign.Hero : enemy);
        Assert.Equal([end], duel.Ends);
        campaign.Seconds(3);
        Assert.Equal([end], duel.Ends);
        Assert.Equal(GameplayMode.campaign, ManagerModeBase.Instance!.GameplayMode);
    }

    [Fact]
    public async Task Giants_enter_together_and_only_then_begins_the_fight()
    {
        var small = duel.SpawnEnemy(new EnemySpawn(EnemyType.e1, Little, Much), distance: 7);
        var first = duel.SpawnBigBoss(new EnemySpawn(EnemyType.b1, Little, Much));
        campaign.Seconds(1);
        var second = duel.SpawnBigBoss(new EnemySpawn(EnemyType.e_trait_dungeon, Little, Much), distance: 8.5f);
        campaign.Seconds(1.5);
        Assert.True(first.IsCompleted);
        Assert.True(duel.IsSpawningBoss);
        Assert.False(small.CharacterDamageBridge.TakeDamage(new DamageTransfer(Much, false, campaign.Hero)));
        campaign.Seconds(1);
        Assert.False(duel.IsSpawningBoss);
        Assert.Equal([small, await first, await second], duel.AliveEnemies.Values);
    }

    [Fact]
    public void The_same_giant_walks_where_its_mode_wants_it_to()
    {
        campaign.Hero.SetImmortal(true);
        var fast = duel.SpawnEnemy(new EnemySpawn(EnemyType.b3, Little, Much) { IsBoss = true }, distance: 20);
        var slow = duel.SpawnEnemy(new EnemySpawn(EnemyType.b3, Little, Much) { IsBoss = true, SpeedFactor = 0.5f }, distance: 20);
        Assert.Equal(fast.CharacterStateController.MoveSpeed, slow.CharacterStateController.MoveSpeed * 2, 0.01f);
        var start = fast.Object.Position.X;
        campaign.Seconds(2);
        Assert.True(fast.Object.Position.X < start - 1);
    }

    private sealed class Duel : ManagerModeBase
    {
        public override GameplayMode GameplayMode => GameplayMode.mine;

        public List<string> Ends { get; } = [];

        public override async Task OnOpenModeAsync()
        {
            await base.OnOpenModeAsync();
            SpawnHero();
            StartWave();
        }

        protected override Task OnAllEnemyDead() => End("won", base.OnAllEnemyDead);

        protected override Task OnPlayerDead() => End("fallen", base.OnPlayerDead);

        protected override Task OnRunOutOfTime() => End("late", base.OnRunOutOfTime);

        private Task End(string how, Func<Task> goOn)
        {
            Ends.Add(how);
            return goOn();
        }
    }
}
