using Character;
using Effect;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Dungeon;
using PubSub.Scope;
using Ring;
using Utils;

namespace Workbench;

public sealed class RingsCommand : ICommand
{
    // The bonus on attack and health of each star of a ring.
    private const double BonusPerStar = 0.006;
    private const int PointsForRarity = 10;

    private HeadlessHost host = null!;

    public string Name => "rings";

    public string Usage => "[--runs 40] [--dungeon 1] [--hero 101] [--skills 101,106] [--member] [--seed 1]";

    public string Help =>
        "Plays the ring dungeon many times with a hero who is just strong enough for a level, and with one of 80% " +
        "of that strength, without and with ads for new cards. Prints how often all floors are won, how long they " +
        "take, and how rare the rings are.";

    public int Run(Arguments arguments)
    {
        using var session = new CampaignSession(arguments, static (options, program) => new HeadlessHost(options, program));
        host = session.Host;
        host.RunSeconds(2);
        if (arguments.Option("member") is not null)
        {
            PlayerService.MembershipService.CheatDays(365);
        }

        var level = arguments.Number("dungeon", 1);
        var stage = DungeonLevels.GetRingDungeonStageId(level);
        SetTraining();
        var requiredBonus = FindRequiredBonus(stage);
        Console.WriteLine($"Level {level} is as hard as stage {stage}.");
        foreach (var (strengthShare, hasAds, prefersRarity) in
            new[] { (1, false, false), (0.8, false, false), (0.8, true, false), (1, false, true) })
        {
            SetBonus(((1 + requiredBonus) * strengthShare) - 1);
            var runs = Enumerable.Range(0, arguments.Number("runs", 40)).Select(_ => PlayRun(level, hasAds, prefersRarity)).ToArray();
            Console.WriteLine(
                $"{strengthShare:0%} of the strength{(hasAds ? ", new cards by ad" : "")}" +
                $"{(prefersRarity ? ", rarity first" : "")}: " +
                $"{Share(runs.Count(static run => run.Result == RingBattleResult.clear))} won, " +
                $"{runs.Average(static run => run.Floor):0.0} floors, {runs.Average(static run => run.Seconds / run.Floor):0} s a floor, " +
                string.Join(", ", runs.CountBy(static run => run.Rarity).OrderBy(static rarity => rarity.Key)
                    .Select(rarity => $"{rarity.Key} {Share(rarity.Value)}")));

            string Share(int count) => $"{(double)count / runs.Length:0%}";
        }

        return 0;
    }

    // Sets the same training for every level of the dungeon.
    private static void SetTraining()
    {
        foreach (var stat in PlayerService.PlayerStatsService.GetStatLevel().Keys.ToArray())
        {
            PlayerService.PlayerStatsService.CheatStatLevel(stat, stat is StatType.attack or StatType.health ? 600 : 100);
        }
    }

    // Equips a ring whose bonus on attack and health stands for the bonuses of all other features.
    private static void SetBonus(double bonus)
    {
        var rings = PlayerService.RingService;
        var ring = rings.GetEquippingRing() ?? rings.CheatForge(RarityEnum.common, 1);
        ring.RingEffects.Clear();
        ring.Star = (int)((bonus - rings.Config.GetEquippedStat(StatType.attack, 1)) / BonusPerStar);
        rings.EquipRing(ring.Id);
    }

    /// <summary>
    /// Returns the smallest bonus on attack and health that is enough to beat the boss of a stage in time.
    /// </summary>
    private double FindRequiredBonus(int stage)
    {
        bool? hasWon = null;
        WorldMessenger.Sub<CampaignScope, BossWinMessage>(() => hasWon ??= true);
        WorldMessenger.Sub<CampaignScope, CampaignLoseMessage>(() => hasWon ??= false);
        var (lowBonus, highBonus) = (0.1, 1e9);
        while (highBonus / lowBonus > 1.01)
        {
            var middleBonus = Math.Sqrt(lowBonus * highBonus);
            SetBonus(middleBonus);
            PlayerService.CampaignService.CheatState(stage);
            WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
            host.RunSeconds(1);
            hasWon = null;
            host.RunUntil(() => hasWon is not null, 90);
            (lowBonus, highBonus) = hasWon == true ? (lowBonus, middleBonus) : (middleBonus, highBonus);
        }

        return highBonus;
    }

    private (RingBattleResult Result, int Floor, double Seconds, RarityEnum Rarity) PlayRun(int level, bool hasAds, bool prefersRarity)
    {
        var dungeons = PlayerService.DungeonService;
        PlayerService.MoneyService.SetMoney(MoneyType.dungeon_ring_key, BigNumber.One);
        dungeons.CheatSelectedDungeonLevel(GameplayMode.ring_dungeon, level);
        dungeons.OnEnterRingDungeon(PointsForRarity, isSweep: false);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
        host.RunUntil(static () => ManagerModeBase.Instance is ManagerModeDungeonRing { Step: RingDungeonStep.choose });
        var (mode, startTime) = ((ManagerModeDungeonRing)ManagerModeBase.Instance!, host.Game.Clock.Time);
        while (mode.Step != RingDungeonStep.result)
        {
            var run = dungeons.RingRun!;
            if (hasAds && GetDifficulty(ChooseCard(run, prefersRarity)) > (int)RingEffectRarity.D)
            {
                dungeons.OnRingDungeonRefreshCard();
            }

            mode.ChooseCard(ChooseCard(run, prefersRarity));
            host.RunUntil(() => mode.Step is RingDungeonStep.fight or RingDungeonStep.rest);
            host.RunUntil(() => mode.Step is RingDungeonStep.choose or RingDungeonStep.result, 120);
        }

        var finishedRun = mode.FinishedRun!;
        PlayerService.RingService.DismantleRing(finishedRun.RingCreating.Id);
        var seconds = host.Game.Clock.Time - startTime;
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.campaign);
        host.RunSeconds(1);
        return (mode.Result, finishedRun.CurrentFloor, seconds, finishedRun.RingCreating.Rarity);
    }

    // Chooses a floor without enemies if there is one, then the easiest fight, then a card that helps in the next
    // fights. A player who prefers rarity first takes any card that makes the ring rarer.
    private static RingDungeonCardData ChooseCard(PlayerDungeonRing run, bool prefersRarity) => run.RingDungeonCards
        .OrderByDescending(card => prefersRarity && card.CardEffect.Effect.EffectType == EffectType.ring_rarity_up)
        .ThenBy(GetDifficulty)
        .ThenBy(static card => card.CardType).First();

    private static int GetDifficulty(RingDungeonCardData card) =>
        PlayerService.DungeonService.RingConfig.GetEnemySpawnData(card, level: 1, Game.Current.VisualRandom).Count == 0
            ? -1
            : (int)card.CardEffectRarity;
}
