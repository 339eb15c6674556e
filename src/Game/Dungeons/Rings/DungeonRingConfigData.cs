using Effect;
using Gameplay.Mode;
using Player;
using Ring;

namespace Gameplay.Dungeon;

/// <summary>The tables of the ring dungeon: the cards, the fights, and the points of supporting heroes.</summary>
public sealed class DungeonRingConfigData : IConfigData<DungeonRingConfigData>
{
    private readonly IReadOnlyList<RingDungeonRarityConfigCsv> rarities;
    private readonly IReadOnlyList<RingOptionConfigCsv> options;
    private readonly IReadOnlyList<DungeonRingModeDetailCsv> fights;

    // The factors for a level's health and attack that each enemy gets, by the number of enemies in the fight.
    private readonly Dictionary<int, (double Health, double Attack)> sharesByEnemyNumber;

    private readonly IReadOnlyList<(BigNumber Attack, BigNumber Health)> enemyStatsByLevel;
    private readonly Dictionary<HeroRarityType, int> heroPoints;
    private readonly double attackFactorPerLevel;
    private readonly double healthFactorPerLevel;

    private DungeonRingConfigData(Content content)
    {
        (FloorTime, EmptyFloorTime, attackFactorPerLevel, healthFactorPerLevel) = content.ReadTable("ring_dungeon").Read(static row => (
            row["seconds"].Float, row["rest"].Float, row["attack"].Double, row["health"].Double))[0];
        rarities = content.ReadTable("ring_dungeon_rarities").Read(RingDungeonRarityConfigCsv.Read);
        options = content.ReadTable("ring_dungeon_cards").Read(RingOptionConfigCsv.Read);
        fights = content.ReadTable("ring_dungeon_fights").Read(DungeonRingModeDetailCsv.Read);
        sharesByEnemyNumber = content.ReadTable("ring_dungeon_foes").Read(static row => (
            Number: row.Key("foes").Int, Share: (row["health"].Double, row["attack"].Double)))
            .ToDictionary(static row => row.Number, static row => row.Share);
        enemyStatsByLevel = content.ReadTable("dungeon_ring").Read(static row => (
            Level: row.Level("level"), Enemy: (row["attack"].Value(BigNumber.Parse), row["health"].Value(BigNumber.Parse))).Enemy);
        heroPoints = content.ReadTable("ring_dungeon_heroes").Read(static row => (
            Rarity: row.Key("rarity").Enum<HeroRarityType>(), Points: row["points"].Int))
            .ToDictionary(static row => row.Rarity, static row => row.Points);
        PointBonuses = content.ReadTable("ring_dungeon_points").Read(RingBonusValue.Read);
    }

    /// <summary>The time limit of a floor in seconds.</summary>
    public float FloorTime { get; }

    /// <summary>The duration of a floor without enemies in seconds.</summary>
    public float EmptyFloorTime { get; }

    /// <summary>The bonuses for the points of supporting heroes, in ascending order. They add up.</summary>
    public IReadOnlyList<RingBonusValue> PointBonuses { get; }

    private static Random Random => Game.Current.Random;

    public static DungeonRingConfigData Load(Content content) => new(content);

    /// <summary>Returns the points of a supporting hero.</summary>
    public int GetHeroPoint(HeroRarityType rarity) => heroPoints[rarity];

    /// <summary>Draws a card.</summary>
    /// <param name="level">The level of the dungeon.</param>
    /// <param name="canHaveRarity">Whether the card may raise the rarity of the ring.</param>
    public RingDungeonCardData GetRandomRingDungeonCard(int level, bool canHaveRarity)
    {
        var rarity = Random.PickWeighted(rarities, static row => row.Rate);
        var option = Random.PickWeighted(
            options, row => canHaveRarity || row.Effect.EffectType != EffectType.ring_rarity_up ? row.Rate : 0);
        var effect = option.Effect.AtLevel(level, option.EnhanceValue);
        return new RingDungeonCardData
        {
            CardType = option.Type,
            CardEffectRarity = rarity.Rarity,
            CardEffect = new EffectDataSave { Effect = effect with { EffectValue = effect.EffectValue * rarity.Factor } },
            CardModeId = Random.PickWeighted(fights, fight => fight.Difficulty == rarity.Difficulty ? 1 : 0).Id,
        };
    }

    /// <summary>Returns whether the cards of a rarity lead to normal or to hard fights.</summary>
    public DungeonRingDifficultMode GetRingDifficultMode(RingEffectRarity rarity) => FindRow(rarity).Difficulty;

    /// <summary>Returns the enemies of a card's fight, or none if the card leads to a floor without enemies.</summary>
    /// <param name="card">The card.</param>
    /// <param name="level">The level of the run.</param>
    /// <param name="random">The random numbers with which their kinds are drawn.</param>
    public IReadOnlyList<EnemySpawn> GetEnemySpawnData(RingDungeonCardData card, int level, Random random)
    {
        var rarity = FindRow(card.CardEffectRarity);
        var candidates = fights.Where(fight => fight.Difficulty == rarity.Difficulty).ToArray();
        var fight = Array.Find(candidates, fight => fight.Id == card.CardModeId) ?? candidates[0];
        if (fight.EnemyNumber == 0)
        {
            return [];
        }

        var (attack, health) = enemyStatsByLevel[Math.Clamp(level, 1, enemyStatsByLevel.Count) - 1];
        var levelsBeyond = Math.Max(level - enemyStatsByLevel.Count, 0);
        var statShares = sharesByEnemyNumber[fight.EnemyNumber];
        return
        [
            .. Enumerable.Range(0, fight.EnemyNumber).Select(_ => new EnemySpawn(
                fight.EnemyTypes[random.Next(fight.EnemyTypes.Count)],
                attack * (statShares.Attack * rarity.Factor * Math.Pow(attackFactorPerLevel, levelsBeyond)),
                health * (statShares.Health * rarity.Factor * Math.Pow(healthFactorPerLevel, levelsBeyond)))
            {
                IsBoss = fight.HasBosses,
            }),
        ];
    }

    private RingDungeonRarityConfigCsv FindRow(RingEffectRarity rarity) => rarities.First(row => row.Rarity == rarity);
}
