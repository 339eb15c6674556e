using System.Globalization;
using System.Text;
using Enemy;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Dungeon;

namespace Workbench;

/// <summary>Writes the tables of the dungeons. Each level is as hard as a stage of the campaign.</summary>
internal static class DungeonLevels
{
    private const int Levels = 150;
    private const int StagesALevel = 3;
    private const int FirstOfRings = 56;

    // The level that players reach after two months. The later ones rise by one stage each, so that players still get
    // further each week, and find better rings.
    private const int LastSteepOfRings = 53;

    /// <summary>Returns the stage that is as hard as a level of the ring dungeon.</summary>
    public static int StageOfRings(int level) => WriteStagesCommand.StageAt(
        FirstOfRings + (StagesALevel * (Math.Min(level, LastSteepOfRings) - 1)) + Math.Max(level - LastSteepOfRings, 0));

    public static void Write()
    {
        var road = CampaignConfigData.Load(new Content(ContentFolder.Find()));
        Write(GameplayMode.gem_dungeon, Levels, level =>
        {
            var enemy = Foe(road, StageOf(16, level));
            return ([Group(EnemyType.e_gem_dungeon, 1, 3 * enemy.Attack, 3 * enemy.Health, isBoss: true)],
                [Pay(MoneyType.gem, InSteps(30 + (3 * level)))]);
        });
        Write(GameplayMode.gold_dungeon, Levels, level =>
        {
            var enemy = Foe(road, StageOf(26, level));
            return ([Group(EnemyType.e_gold_dungeon, 1, 5 * enemy.Attack, 9 * enemy.Health, isBoss: true)],
                [Pay(MoneyType.gold, enemy.Gold * (250 + (20 * level)))]);
        });
        Write(GameplayMode.relic_dungeon, Levels, level =>
        {
            var enemy = Foe(road, StageOf(44, level));
            return (
                [
                    Group(EnemyType.e_relic_dungeon, 3, enemy.Attack, 0.5 * enemy.Health),
                    Group(EnemyType.e_relic_dungeon, 1, 3 * enemy.Attack, 1.5 * enemy.Health, isBoss: true),
                ],
                [Pay(MoneyType.relic, InSteps(100 * Math.Pow(1.05, level)))]);
        });
        Write(GameplayMode.trait_dungeon, DungeonConstant.DUNGEON_TRAIT_BOSS_MAX_LEVEL, static level => (
            [Group(EnemyType.e_trait_dungeon, 1, 200 * Math.Pow(1.04, level - 1), 200_000 * Math.Pow(1.08, level - 1), isBoss: true)],
            [Pay(MoneyType.trait_key, 20 + (level / 5)), Pay(MoneyType.elder_stone, 3)]));

        // The number and strength of enemies on each floor of the ring dungeon stand in another table.
        Write(GameplayMode.ring_dungeon, Levels, "attack,health", level =>
        {
            var enemy = Foe(road, StageOfRings(level));
            return $"{WriteStagesCommand.Cell(enemy.Attack)},{WriteStagesCommand.Cell(enemy.Health)}";
        });
    }

    private static void Write(GameplayMode mode, int levels, Func<int, (string[] Enemies, string[] Rewards)> write) =>
        Write(mode, levels, "enemies,rewards", level =>
        {
            var (enemies, rewards) = write(level);
            return $"{string.Join(';', enemies)},{string.Join(';', rewards)}";
        });

    private static void Write(GameplayMode mode, int levels, string columns, Func<int, string> write)
    {
        var table = new StringBuilder($"level,{columns}\n");
        for (var level = 1; level <= levels; level++)
        {
            table.Append(CultureInfo.InvariantCulture, $"{level},{write(level)}\n");
        }

        File.WriteAllText(Path.Combine(ContentFolder.Find(), "tables", $"dungeon_{DungeonKind.Of(mode).Name}.csv"), table.ToString());
    }

    /// <summary>Returns attack, health and gold of a normal enemy of a stage.</summary>
    private static (double Attack, double Health, double Gold) Foe(CampaignConfigData road, int stage)
    {
        var wave = road.GetEnemySpawnData(stage);
        return (wave.AttackStat.GetValueInDouble(), wave.HealthStat.GetValueInDouble(), road.GetEnemyGoldDrop(stage).GetValueInDouble());
    }

    /// <summary>Returns the stage that is as hard as a level.</summary>
    /// <param name="first">The number of the stage for the first level, counted from 1.</param>
    /// <param name="level">The level.</param>
    private static int StageOf(int first, int level) => WriteStagesCommand.StageAt(first + (StagesALevel * (level - 1)));

    private static string Group(EnemyType kind, int number, double attack, double health, bool isBoss = false) =>
        $"{kind}:{number}:{WriteStagesCommand.Cell(attack)}:{WriteStagesCommand.Cell(health)}{(isBoss ? ":TRUE" : "")}";

    private static string Pay(MoneyType money, double amount) => $"money:{(int)money}:{WriteStagesCommand.Cell(amount)}";

    private static double InSteps(double amount) => Math.Round(amount / 5) * 5;
}
