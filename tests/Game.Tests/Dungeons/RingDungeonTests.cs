using Character;
using Effect;
using Enemy;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Message;
using Gameplay.Mode;
using Gameplay.Mode.Dungeon;
using Messengers;
using Ring;
using Utils;

namespace Game.Tests.Dungeons;

/// <summary>Plays whole runs of the ring dungeon.</summary>
public sealed class RingDungeonTests : IDisposable
{
    private readonly TempFolder folder = new();
    private readonly CampaignHost campaign;

    public RingDungeonTests()
    {
        campaign = new CampaignHost(folder);
        campaign.RunSeconds(1);
    }

    private static DungeonService Dungeons => PlayerService.DungeonService;

    private static ManagerModeDungeonRing Mode => (ManagerModeDungeonRing)ManagerModeBase.Instance!;

    private static PlayerDungeonRing Run => Dungeons.RingRun!;

    public void Dispose()
    {
        campaign.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void A_won_run_of_15_floors_gives_a_ring_and_unlocks_the_next_level()
    {
        var (enterCount, fightCount) = (0, 0);
        MessengerExtension.Sub(MessageId.dungeon_ring_start_wave, _ => fightCount++);
        WorldMessenger.Sub<EnterGameMode>(message => enterCount += message.GameplayMode == GameplayMode.ring_dungeon ? 1 : 0);
        EnterRingDungeon();
        Assert.Equal((0, 1), (Dungeons.GetKeys(GameplayMode.ring_dungeon), enterCount));
        for (var floor = 1; floor <= 15; floor++)
        {
            Assert.Equal((floor, RingDungeonStep.choose), (Run.CurrentFloor, Mode.Step));
            Assert.True(Dungeons.IsRingDungeonCanWatchAdRefreshCard());
            Dungeons.OnRingDungeonRefreshCard();
            Assert.False(Dungeons.IsRingDungeonCanWatchAdRefreshCard());
            var (card, effectsBefore) = (Run.RingDungeonCards[floor % 3], Run.RingCreating.RingEffects.Count);
            var rarityBefore = Run.RingCreating.Rarity;
            var ring = Run.RingCreating;
            Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(card).LogicCode);
            Assert.NotEqual(LogicCode.SUCCESS, Dungeons.OnSelectRingDungeonCard(card).LogicCode);
            WinFight();
            if (floor < 15)
            {
                var isForRing = card.CardType == RingDungeonEnhanceType.enhance_reward;
                var raisesRarity = card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up;
                Assert.Equal(effectsBefore + (isForRing && !raisesRarity ? 1 : 0), ring.RingEffects.Count);
                Assert.Equal(rarityBefore + (raisesRarity ? 1 : 0), ring.Rarity);
            }
        }

        Assert.Equal(15, fightCount);
        Assert.Equal((RingDungeonStep.result, RingBattleResult.clear), (Mode.Step, Mode.Result));
        Assert.Same(Mode.FinishedRun!.RingCreating, Assert.Single(PlayerService.RingService.GetAllRings()));
        Assert.NotEqual(0, Mode.FinishedRun.RingCreating.RingSkillId);
        Assert.Null(Dungeons.RingRun);
        Assert.Equal(2, Dungeons.GetCurrentDungeonLevel(GameplayMode.ring_dungeon));
    }

    [Theory]
    [InlineData("dead", RingBattleResult.lose)]
    [InlineData("timeout", RingBattleResult.lose)]
    [InlineData("given up", RingBattleResult.give_up)]
    [InlineData("given up while choosing", RingBattleResult.give_up)]
    public void A_lost_run_still_gives_its_ring(string end, RingBattleResult result)
    {
        EnterRingDungeon();
        if (end != "given up while choosing")
        {
            StartFight(RingEffectRarity.C, 4);
        }

        if (end == "dead")
        {
            campaign.KillHero();

            // If the player confirms to give up after the run has ended, it must not end a second time.
            campaign.RunSeconds(0.5);
            Mode.GiveUp();
        }
        else if (end == "timeout")
        {
            campaign.Hero.SetImmortal(true);
            Assert.True(campaign.RunUntil(static () => !Mode.Countdown.IsRunning, 40));
        }
        else
        {
            Mode.GiveUp();
        }

        Assert.True(campaign.RunUntil(static () => Mode.Step == RingDungeonStep.result, 5));
        campaign.RunSeconds(3);
        Assert.Equal((RingDungeonStep.result, result), (Mode.Step, Mode.Result));
        Assert.Single(PlayerService.RingService.GetAllRings());
        Assert.Equal(1, Dungeons.GetCurrentDungeonLevel(GameplayMode.ring_dungeon));
        Assert.Null(Dungeons.OnWinRingDungeonFloor());
        Assert.Null(Dungeons.OnGetOutOfRingDungeon());
    }

    [Fact]
    public void Effects_of_cards_add_up_and_are_kept_after_leaving_a_fight()
    {
        EnterRingDungeon();
        var initialAttack = GetStat(StatType.attack);
        var initialHealth = GetStat(StatType.health);
        foreach (var effect in new[]
        {
            EffectData.OfStat(StatType.attack, 0.1f), EffectData.OfStat(StatType.attack, 0.1f), EffectData.OfStat(StatType.attack, 0.3f),
            EffectData.OfStat(StatType.health, 0.2f),
            new EffectData(EffectType.boss_battle_time, 3, CalculationType.add, EffectTarget.hero),
        })
        {
            var card = Run.RingDungeonCards[0];
            (card.CardType, card.CardEffect) = (RingDungeonEnhanceType.enhance_hero, new EffectDataSave { Effect = effect });
            StartFight(RingEffectRarity.B, 3);
            if (effect.EffectType == EffectType.stat_change)
            {
                WinFight();
            }
        }

        AssertBonuses();

        // A player who leaves during a fight begins that fight again later.
        var enemyTypes = GetEnemyTypes();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        campaign.RunSeconds(2);
        Assert.Equal(LogicCode.SUCCESS, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        OpenRingDungeon();
        Assert.True(campaign.RunUntil(static () => Mode.Countdown.IsRunning, 10));
        AssertBonuses();
        Assert.Equal(enemyTypes, GetEnemyTypes());

        static EnemyType[] GetEnemyTypes() => [.. Mode.AliveEnemies.Values.Select(static enemy => enemy.EnemyType).Order()];

        void AssertBonuses()
        {
            Assert.Equal(
                (1.5, 1.2),
                (Math.Round(GetStat(StatType.attack) / initialAttack, 3), Math.Round(GetStat(StatType.health) / initialHealth, 3)));
            Assert.Equal(33, Mode.Countdown.TotalSeconds);
            Assert.Equal(2, Mode.AliveEnemies.Count);
        }
    }

    [Fact]
    public void A_floor_without_enemies_is_won_after_its_time_and_a_big_boss_fights_alone()
    {
        EnterRingDungeon();
        StartFight(RingEffectRarity.D, 1);
        Assert.Equal((RingDungeonStep.rest, 3), (Mode.Step, Mode.Countdown.TotalSeconds));
        Assert.True(campaign.RunUntil(static () => Mode.Step == RingDungeonStep.choose, 6));
        StartFight(RingEffectRarity.S, 2);
        var boss = Assert.Single(Mode.AliveEnemies.Values);
        Assert.Contains(boss.EnemyType, new[] { EnemyType.b1, EnemyType.b2, EnemyType.b3, EnemyType.b4 });
        Assert.True(((EnemyBehaviour)boss.CharacterBehaviour).IsBoss);
    }

    [Fact]
    public void A_sweep_wins_each_floor_without_a_fight()
    {
        Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: true);
        OpenRingDungeon();
        for (var floor = 0; floor < 15; floor++)
        {
            Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(Run.RingDungeonCards[0]).LogicCode);
        }

        Assert.Equal((RingDungeonStep.result, RingBattleResult.clear), (Mode.Step, Mode.Result));
    }

    [Fact]
    public void A_run_needs_a_key_and_room_for_a_ring()
    {
        for (var i = 0; i < RingConstant.RING_NUMBER_MAX; i++)
        {
            PlayerService.RingService.CheatForge(RarityEnum.common, 1);
        }

        Assert.Equal(LogicCode.RING_OVER_MAX_NUMBER, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        Assert.Equal(1, Dungeons.GetKeys(GameplayMode.ring_dungeon));
        PlayerService.MoneyService.SetMoney(MoneyType.dungeon_ring_key, BigNumber.Zero);
        Assert.Equal(LogicCode.NOT_ENOUGH_RESOURCES, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        Assert.Null(Dungeons.RingRun);
    }

    [Fact]
    public void The_membership_raises_the_level_of_the_ring_but_not_of_the_enemies()
    {
        var (enemyHealth, ringLevel) = StartRun();
        PlayerService.MembershipService.CheatDays(30);
        Assert.Equal((enemyHealth, ringLevel + 2), StartRun());

        static (double Health, int Ring) StartRun()
        {
            PlayerService.MoneyService.SetMoney(MoneyType.dungeon_ring_key, BigNumber.One);
            Assert.Equal(LogicCode.SUCCESS, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
            (Run.RingDungeonCards[0].CardEffectRarity, Run.RingDungeonCards[0].CardModeId) = (RingEffectRarity.C, 4);
            Dungeons.OnSelectRingDungeonCard(Run.RingDungeonCards[0]);
            var health = Dungeons.GetRingEnemies().Sum(static spawn => spawn.HealthStat.GetValueInDouble());
            return (health, Dungeons.OnGetOutOfRingDungeon()!.RingCreating.Level);
        }
    }

    [Fact]
    public void The_best_supporting_heroes_reach_every_bonus()
    {
        var heroes = PlayerService.HeroService;
        var bestPoints = heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => Dungeons.GetRingDungeonHeroPoint(hero.Id))
            .OrderDescending().Take(DungeonRingConstant.HERO_NUMBER).Sum();
        Assert.All(Dungeons.RingConfig.PointBonuses, bonus => Assert.InRange(bonus.Point, 1, bestPoints));
    }

    [Fact]
    public void Selected_heroes_come_first_and_the_best_others_fill_the_free_slots()
    {
        var heroes = PlayerService.HeroService;
        Dungeons.OnDungeonRingSelectHeroes([101, 112]);
        foreach (var hero in heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => hero.Id).Except([101, 112]))
        {
            heroes.OnEarnNewHero(hero);
        }

        var selectedIds = Dungeons.GetDungeonRingHeroSelectedIds();
        Assert.Equal((DungeonRingConstant.HERO_NUMBER, 101), (selectedIds.Distinct().Count(), selectedIds[0]));
        Assert.DoesNotContain(112, selectedIds);
        var bestUnselectedPoints = heroes.GetAllHeroesOwned().Except(selectedIds).Max(Dungeons.GetRingDungeonHeroPoint);
        Assert.All(selectedIds.Skip(1), hero => Assert.InRange(Dungeons.GetRingDungeonHeroPoint(hero), bestUnselectedPoints, int.MaxValue));
    }

    [Fact]
    public void Points_of_heroes_improve_the_ring_and_exotic_rings_get_no_rarity_cards()
    {
        foreach (var hero in new[] { 102, 109, 110 })
        {
            PlayerService.HeroService.OnEarnNewHero(hero);
        }

        Dungeons.OnDungeonRingSelectHeroes([101, 102, 109, 110, 112]);
        Assert.Equal(10, Dungeons.GetRingDungeonPoints());
        Dungeons.OnEnterRingDungeon(Dungeons.GetRingDungeonPoints(), isSweep: false);
        Assert.Equal((3, RarityEnum.uncommon), (Run.RingCreating.Level, Run.RingCreating.Rarity));

        Run.RingCreating.Rarity = RarityEnum.exotic;
        for (var i = 0; i < 300; i++)
        {
            Dungeons.OnRingDungeonRefreshCard();
            Assert.DoesNotContain(Run.RingDungeonCards, static card => card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up);
        }
    }

    private static double GetStat(StatType stat) => Mode.Player!.CharacterStatsBridge.CurrentStats.GetStat(stat).GetValueInDouble();

    private static void OpenRingDungeon() => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);

    private void EnterRingDungeon()
    {
        Assert.Equal(LogicCode.SUCCESS, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        OpenRingDungeon();
        Assert.True(campaign.RunUntil(
            static () => ManagerModeBase.Instance is ManagerModeDungeonRing { Step: RingDungeonStep.choose }, 10));
    }

    private void StartFight(RingEffectRarity rarity, int modeId)
    {
        var card = Run.RingDungeonCards[0];
        (card.CardEffectRarity, card.CardModeId) = (rarity, modeId);
        Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(card).LogicCode);
        Assert.True(campaign.RunUntil(static () => Mode.Countdown.IsRunning, 10));
    }

    private void WinFight()
    {
        var floor = Dungeons.RingRun?.CurrentFloor;
        Assert.True(campaign.RunUntil(
            () =>
            {
                Mode.AliveEnemies.Values.ToList().ForEach(campaign.Kill);
                return Mode.Step is RingDungeonStep.choose or RingDungeonStep.result && Dungeons.RingRun?.CurrentFloor != floor;
            },
            20));
    }
}
