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
    private readonly TrueCampaign campaign;

    public RingDungeonTests()
    {
        campaign = new TrueCampaign(folder);
        campaign.Seconds(1);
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
    public void Fifteen_floors_forge_a_ring_and_open_the_next_level()
    {
        var (entered, fights) = (0, 0);
        MessengerExtension.Sub(MessageId.dungeon_ring_start_wave, _ => fights++);
        WorldMessenger.Sub<EnterGameMode>(message => entered += message.GameplayMode == GameplayMode.ring_dungeon ? 1 : 0);
        Enter();
        Assert.Equal((0, 1), (Dungeons.GetKeys(GameplayMode.ring_dungeon), entered));
        for (var floor = 1; floor <= 15; floor++)
        {
            Assert.Equal((floor, RingDungeonStep.choose), (Run.CurrentFloor, Mode.Step));
            var (card, promised) = (Run.RingDungeonCards[floor % 3], Run.RingCreating.RingEffects.Count);
            var rarity = Run.RingCreating.Rarity;
            var ring = Run.RingCreating;
            Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(card).LogicCode);
            WinFight();
            if (floor < 15)
            {
                var isForRing = card.CardType == RingDungeonEnhanceType.enhance_reward;
                var isRarer = card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up;
                Assert.Equal(promised + (isForRing && !isRarer ? 1 : 0), ring.RingEffects.Count);
                Assert.Equal(rarity + (isRarer ? 1 : 0), ring.Rarity);
            }
        }

        Assert.Equal(15, fights);
        Assert.Equal((RingDungeonStep.result, RingBattleResult.clear), (Mode.Step, Mode.Result));
        Assert.Same(Mode.Finished!.RingCreating, Assert.Single(PlayerService.RingService.GetAllRings()));
        Assert.NotEqual(0, Mode.Finished.RingCreating.RingSkillId);
        Assert.Null(Dungeons.RingRun);
        Assert.Equal(2, Dungeons.GetCurrentDungeonLevel(GameplayMode.ring_dungeon));
    }

    [Theory]
    [InlineData("fallen", RingBattleResult.lose)]
    [InlineData("late", RingBattleResult.lose)]
    [InlineData("given up", RingBattleResult.give_up)]
    [InlineData("given up while choosing", RingBattleResult.give_up)]
    public void Whoever_loses_keeps_the_ring(string end, RingBattleResult result)
    {
        Enter();
        if (end != "given up while choosing")
        {
            Fight(RingEffectRarity.C, 4);
        }

        if (end == "fallen")
        {
            campaign.FellHero();

            // If the player confirms to give up after the run has ended, it must not end a second time.
            campaign.Seconds(0.5);
            Mode.GiveUp();
        }
        else if (end == "late")
        {
            campaign.Hero.SetImmortal(true);
            Assert.True(campaign.Until(static () => !Mode.Countdown.IsRunning, 40));
        }
        else
        {
            Mode.GiveUp();
        }

        Assert.True(campaign.Until(static () => Mode.Step == RingDungeonStep.result, 5));
        campaign.Seconds(3);
        Assert.Equal((RingDungeonStep.result, result), (Mode.Step, Mode.Result));
        Assert.Single(PlayerService.RingService.GetAllRings());
        Assert.Equal(1, Dungeons.GetCurrentDungeonLevel(GameplayMode.ring_dungeon));
        Assert.Null(Dungeons.OnWinRingDungeonFloor());
        Assert.Null(Dungeons.OnGetOutOfRingDungeon());
    }

    [Fact]
    public void Cards_count_each_for_itself_also_for_those_who_come_back()
    {
        Enter();
        var bare = Stat(StatType.attack);
        var health = Stat(StatType.health);
        foreach (var effect in new[]
        {
            EffectData.OfStat(StatType.attack, 0.1f), EffectData.OfStat(StatType.attack, 0.1f), EffectData.OfStat(StatType.attack, 0.3f),
            EffectData.OfStat(StatType.health, 0.2f),
            new EffectData(EffectType.boss_battle_time, 3, CalculationType.add, EffectTarget.hero),
        })
        {
            var card = Run.RingDungeonCards[0];
            (card.CardType, card.CardEffect) = (RingDungeonEnhanceType.enhance_hero, new EffectDataSave { Effect = effect });
            Fight(RingEffectRarity.B, 3);
            if (effect.EffectType == EffectType.stat_change)
            {
                WinFight();
            }
        }

        AssertStrong();

        // A player who leaves during a fight begins that fight again later.
        var enemies = Foes();
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        campaign.Seconds(2);
        Assert.Equal(LogicCode.SUCCESS, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        Open();
        Assert.True(campaign.Until(static () => Mode.Countdown.IsRunning, 10));
        AssertStrong();
        Assert.Equal(enemies, Foes());

        static EnemyType[] Foes() => [.. Mode.AliveEnemies.Values.Select(static enemy => enemy.EnemyType).Order()];

        void AssertStrong()
        {
            Assert.Equal((1.5, 1.2), (Math.Round(Stat(StatType.attack) / bare, 3), Math.Round(Stat(StatType.health) / health, 3)));
            Assert.Equal(33, Mode.Countdown.Total);
            Assert.Equal(2, Mode.AliveEnemies.Count);
        }
    }

    [Fact]
    public void A_floor_without_foes_is_won_by_resting_and_a_giant_enters_alone()
    {
        Enter();
        Fight(RingEffectRarity.D, 1);
        Assert.Equal((RingDungeonStep.rest, 3), (Mode.Step, Mode.Countdown.Total));
        Assert.True(campaign.Until(static () => Mode.Step == RingDungeonStep.choose, 6));
        Fight(RingEffectRarity.S, 2);
        var giant = Assert.Single(Mode.AliveEnemies.Values);
        Assert.Contains(giant.EnemyType, new[] { EnemyType.b1, EnemyType.b2, EnemyType.b3, EnemyType.b4 });
        Assert.True(((EnemyBehaviour)giant.CharacterBehaviour).IsBoss);
    }

    [Fact]
    public void A_sweep_wins_each_floor_without_a_fight()
    {
        Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: true);
        Open();
        for (var floor = 0; floor < 15; floor++)
        {
            Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(Run.RingDungeonCards[0]).LogicCode);
        }

        Assert.Equal((RingDungeonStep.result, RingBattleResult.clear), (Mode.Step, Mode.Result));
    }

    [Fact]
    public void Nobody_enters_without_a_key_or_without_room_for_a_ring()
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
    public void Members_forge_better_rings_against_the_same_foes()
    {
        var (enemies, ring) = Begin();
        PlayerService.MembershipService.CheatDays(30);
        Assert.Equal((enemies, ring + 2), Begin());

        static (double Health, int Ring) Begin()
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
    public void The_best_helpers_reach_every_bonus()
    {
        var heroes = PlayerService.HeroService;
        var best = heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => Dungeons.GetRingDungeonHeroPoint(hero.Id))
            .OrderDescending().Take(DungeonRingConstant.HERO_NUMBER).Sum();
        Assert.All(Dungeons.RingConfig.PointBonus, bonus => Assert.InRange(bonus.Point, 1, best));
    }

    [Fact]
    public void Who_was_chosen_last_comes_first_and_the_best_of_the_others_take_the_free_places()
    {
        var heroes = PlayerService.HeroService;
        Dungeons.OnDungeonRingSelectHeroes([101, 112]);
        foreach (var hero in heroes.HeroConfigData.GetAllHeroesDetails().Select(static hero => hero.Id).Except([101, 112]))
        {
            heroes.OnEarnNewHero(hero);
        }

        var chosen = Dungeons.GetDungeonRingHeroSelectedIds();
        Assert.Equal((DungeonRingConstant.HERO_NUMBER, 101), (chosen.Distinct().Count(), chosen[0]));
        Assert.DoesNotContain(112, chosen);
        var others = heroes.GetAllHeroesOwned().Except(chosen).Max(Dungeons.GetRingDungeonHeroPoint);
        Assert.All(chosen.Skip(1), hero => Assert.InRange(Dungeons.GetRingDungeonHeroPoint(hero), others, int.MaxValue));
    }

    [Fact]
    public void Heroes_lend_points_and_the_rarest_ring_gets_no_rarer()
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

    private static double Stat(StatType stat) => Mode.Player!.CharacterStatsBridge.CurrentStats.GetStat(stat).GetValueInDouble();

    private static void Open() => Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);

    private void Enter()
    {
        Assert.Equal(LogicCode.SUCCESS, Dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false).LogicCode);
        Open();
        Assert.True(campaign.Until(static () => ManagerModeBase.Instance is ManagerModeDungeonRing { Step: RingDungeonStep.choose }, 10));
    }

    private void Fight(RingEffectRarity rarity, int modeId)
    {
        var card = Run.RingDungeonCards[0];
        (card.CardEffectRarity, card.CardModeId) = (rarity, modeId);
        Assert.Equal(LogicCode.SUCCESS, Mode.ChooseCard(card).LogicCode);
        Assert.True(campaign.Until(static () => Mode.Countdown.IsRunning, 10));
    }

    private void WinFight()
    {
        var floor = Dungeons.RingRun?.CurrentFloor;
        Assert.True(campaign.Until(
            () =>
            {
                Mode.AliveEnemies.Values.ToList().ForEach(campaign.Fell);
                return Mode.Step is RingDungeonStep.choose or RingDungeonStep.result && Dungeons.RingRun?.CurrentFloor != floor;
            },
            20));
    }
}
