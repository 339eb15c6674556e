using System.Globalization;
using System.Text;
using Enemy;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Dungeon;

namespace Workbench;

/// <summary>Writes the tables of the dungeons. Except in the trait dungeon, each level is as hard as a stage.</summary>
internal static class DungeonLevels
{
    private const int LevelCount = 150;
    private const int StagesPerLevel = 3;
    private const int FirstRingStage = 56;

    // The level that players of the ring dungeon reach after two months. Each later level is only one stage harder than
    // the one before, so that players still reach new levels each week, and find better rings.
    private const int LastSteepRingLevel = 53;

    // Keys limit players to a few new levels a day, but most pass sixty stages on their first day. Until the second
    // week, they are up to this many stages beyond the one that is as hard as their level of the gold dungeon.
    private const int MaxStagesAhead = 30;
    private const int StagesAheadPerLevel = 7;

    // A key of the gold dungeon pays at least as much as this number of enemies on the stage where players are by then.
    private const int MinPaidEnemies = 120;

    /// <summary>Returns the stage that is as hard as a level of the ring dungeon.</summary>
    public static int GetRingDungeonStageId(int level) => WriteStagesCommand.GetStageId(
        FirstRingStage + (StagesPerLevel * (Math.Min(level, LastSteepRingLevel) - 1)) + Math.Max(level - LastSteepRingLevel, 0));

    public static void Write()
    {
        var campaign = CampaignConfigData.Load(new Content(ContentFolder.Find()));
        WriteDungeon(GameplayMode.gem_dungeon, LevelCount, level =>
        {
            var enemy = GetEnemy(campaign, GetStageId(16, level));
            return ([FormatEnemies(EnemyType.e_gem_dungeon, 1, 3 * enemy.Attack, 3 * enemy.Health, isBoss: true)],
                [FormatReward(MoneyType.gem, RoundToFive(30 + (3 * level)))]);
        });
        WriteDungeon(GameplayMode.gold_dungeon, LevelCount, level =>
        {
            var enemy = GetEnemy(campaign, GetStageId(26, level));
            var stagesAhead = Math.Min(StagesAheadPerLevel * (level - 1), MaxStagesAhead);
            var minGold = MinPaidEnemies * GetEnemy(campaign, GetStageId(26 + stagesAhead, level)).Gold;
            return ([FormatEnemies(EnemyType.e_gold_dungeon, 1, 5 * enemy.Attack, 9 * enemy.Health, isBoss: true)],
                [FormatReward(MoneyType.gold, Math.Max(enemy.Gold * (250 + (20 * level)), minGold))]);
        });
        WriteDungeon(GameplayMode.relic_dungeon, LevelCount, level =>
        {
            var enemy = GetEnemy(campaign, GetStageId(44, level));
            return (
                [
                    FormatEnemies(EnemyType.e_relic_dungeon, 3, enemy.Attack, 0.5 * enemy.Health),
                    FormatEnemies(EnemyType.e_relic_dungeon, 1, 3 * enemy.Attack, 1.5 * enemy.Health, isBoss: true),
                ],
                [FormatReward(MoneyType.relic, RoundToFive(100 * Math.Pow(1.05, level)))]);
        });
        WriteDungeon(GameplayMode.trait_dungeon, DungeonConstant.DUNGEON_TRAIT_BOSS_MAX_LEVEL, static level => (
            [
                FormatEnemies(
                    EnemyType.e_trait_dungeon, 1, 200 * Math.Pow(1.04, level - 1), 200_000 * Math.Pow(1.08, level - 1), isBoss: true),
            ],
            [
                FormatReward(MoneyType.trait_key, 20 + (level / 5)), FormatReward(MoneyType.elder_stone, 2),
                FormatReward(MoneyType.exp_shard, 3),
            ]));

        // The enemies on each floor of the ring dungeon are in another table.
        WriteDungeon(GameplayMode.ring_dungeon, LevelCount, "attack,health", level =>
        {
            var enemy = GetEnemy(campaign, GetRingDungeonStageId(level));
            return $"{WriteStagesCommand.FormatCell(enemy.Attack)},{WriteStagesCommand.FormatCell(enemy.Health)}";
        });
    }

    private static void WriteDungeon(GameplayMode mode, int levels, Func<int, (string[] Enemies, string[] Rewards)> formatLevel) =>
        WriteDungeon(mode, levels, "enemies,rewards", level =>
        {
            var (enemies, rewards) = formatLevel(level);
            return $"{string.Join(';', enemies)},{string.Join(';', rewards)}";
        });

    private static void WriteDungeon(GameplayMode mode, int levels, string columns, Func<int, string> formatLevel)
    {
        var table = new StringBuilder($"level,{columns}\n");
        for (var level = 1; level <= levels; level++)
        {
            table.Append(CultureInfo.InvariantCulture, $"{level},{formatLevel(level)}\n");
        }

        File.WriteAllText(Path.Combine(ContentFolder.Find(), "tables", $"dungeon_{DungeonKind.Of(mode).Name}.csv"), table.ToString());
    }

    /// <summary>Returns attack, health and gold of a normal enemy of a stage.</summary>
    private static (double Attack, double Health, double Gold) GetEnemy(CampaignConfigData campaign, int stage)
    {
        var wave = campaign.GetEnemySpawnData(stage);
        var gold = campaign.GetEnemyGoldDrop(stage);
        return (wave.AttackStat.GetValueInDouble(), wave.HealthStat.GetValueInDouble(), gold.GetValueInDouble());
    }

    /// <summary>Returns the stage that is as hard as a level.</summary>
    /// <param name="firstStage">The number of the stage for the first level, counted from 1.</param>
    /// <param name="level">The level.</param>
    private static int GetStageId(int firstStage, int level) => WriteStagesCommand.GetStageId(firstStage + (StagesPerLevel * (level - 1)));

    private static string FormatEnemies(EnemyType kind, int count, double attack, double health, bool isBoss = false) =>
        $"{kind}:{count}:{WriteStagesCommand.FormatCell(attack)}:{WriteStagesCommand.FormatCell(health)}{(isBoss ? ":TRUE" : "")}";

    private static string FormatReward(MoneyType money, double amount) => $"money:{(int)money}:{WriteStagesCommand.FormatCell(amount)}";

    private static double RoundToFive(double amount) => Math.Round(amount / 5) * 5;
}
