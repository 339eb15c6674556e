using System.Globalization;
using System.Text;
using Gameplay.Campaign;

namespace Workbench;

public sealed class WriteStagesCommand : ICommand
{
    private const int StageCount = 300;
    private const double BossHealthFactor = 9;
    private const double BossAttackFactor = 5;

    // Health, attack and gold of each normal enemy of the first stage.
    private const double FirstStageHealth = 280;
    private const double FirstStageAttack = 2;
    private const double FirstStageGold = 1.2;

    /// <summary>
    /// The growth from one stage to the next, for each map of the first round. A round is one pass through all maps.
    /// </summary>
    private static readonly (double Health, double Attack, double Gold)[] FirstRoundGrowth =
    [
        (1.25, 1.12, 1.08), (1.11, 1.08, 1.09), (1.121, 1.07, 1.1), (1.068, 1.07, 1.09), (1.19, 1.07, 1.11),
        (1.135, 1.1, 1.11), (1.085, 1.05, 1.12), (1.1, 1.05, 1.09), (1.095, 1.05, 1.07), (1.083, 1.05, 1.07),
    ];

    /// <summary>
    /// The growth from one stage to the next, for each later round. For all rounds after these, the game uses
    /// campaign_growth.csv.
    /// </summary>
    private static readonly (double Health, double Attack, double Gold)[] LaterRoundGrowth =
        [(1.072, 1.0235, 1.06), (1.067, 1.0137, 1.05)];

    /// <summary>
    /// The attack factors of some bosses, by the id of their stage. They are higher than usual, so that players learn
    /// to train health, too.
    /// </summary>
    private static readonly Dictionary<int, double> HardBossAttackFactors = new() { [10305] = 10 };

    public string Name => "write-stages";

    public string Usage => "";

    public string Help =>
        "Writes campaign_stages.csv from the growth rates in this command, and the levels of the dungeons and the " +
        "Angry Giant event, which depend on it.";

    public int Run(Arguments arguments)
    {
        var table = new StringBuilder("stage,foes,attack,health,boss_attack,boss_health,gold\n");
        var stage = CampaignConstant.FirstStage;
        var (health, attack, gold) = (FirstStageHealth, FirstStageAttack, FirstStageGold);
        for (var i = 0; i < StageCount; i++, stage = CampaignHelper.GetNextCampaignLevel(stage))
        {
            var map = i / CampaignConstant.LevelMax;
            if (i > 0)
            {
                var growth = map < FirstRoundGrowth.Length ? FirstRoundGrowth[map] : LaterRoundGrowth[(map / FirstRoundGrowth.Length) - 1];
                health *= growth.Health;
                attack *= growth.Attack;
                gold *= growth.Gold;
            }

            var enemyCount = map == 0 ? 4 : map < 4 ? 5 : 6;
            table.Append(CultureInfo.InvariantCulture, $"{stage},{enemyCount},{FormatCell(attack)},{FormatCell(health)},");
            var bossAttack = attack * HardBossAttackFactors.GetValueOrDefault(stage, BossAttackFactor);
            table.Append(CultureInfo.InvariantCulture, $"{FormatCell(bossAttack)},");
            table.Append(CultureInfo.InvariantCulture, $"{FormatCell(health * BossHealthFactor)},{FormatCell(gold)}\n");
        }

        File.WriteAllText(Path.Combine(ContentFolder.Find(), "tables", "campaign_stages.csv"), table.ToString());
        DungeonLevels.Write();
        AngryGiantLevels.Write();
        return 0;
    }

    /// <summary>Returns the id of the stage with this number, counted from 1.</summary>
    public static int GetStageId(int number)
    {
        var stage = CampaignConstant.FirstStage;
        for (var i = 1; i < number; i++)
        {
            stage = CampaignHelper.GetNextCampaignLevel(stage);
        }

        return stage;
    }

    /// <summary>Returns attack and health of the boss of the stage with this number, counted from 1.</summary>
    public static (double Attack, double Health) GetBoss(CampaignConfigData campaign, int number)
    {
        var wave = campaign.GetEnemySpawnData(GetStageId(number));
        return (wave.AttackStat.GetValueInDouble() * BossAttackFactor, wave.HealthStat.GetValueInDouble() * BossHealthFactor);
    }

    /// <summary>Writes a number with three digits and its unit, as in all tables.</summary>
    public static string FormatCell(double value)
    {
        var unit = UnitType.normal;
        for (value = RoundToThreeDigits(value); value >= 1000; value /= 1000)
        {
            unit++;
        }

        return value.ToString("0.##", CultureInfo.InvariantCulture) + (unit == UnitType.normal ? "" : unit.ToString());
    }

    private static double RoundToThreeDigits(double value)
    {
        var step = Math.Pow(10, Math.Floor(Math.Log10(value)) - 2);
        return Math.Round(value / step) * step;
    }
}
