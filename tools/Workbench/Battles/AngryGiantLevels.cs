using System.Globalization;
using System.Text;
using EventAngryGiant;
using Gameplay.Campaign;

namespace Workbench;

/// <summary>Writes the levels of the Angry Giant event. Each giant is as strong as the boss of a stage.</summary>
internal static class AngryGiantLevels
{
    private const int LevelCount = 60;
    private const int LastEasyLevel = 15;

    /// <summary>For each rank: the number of the stage for level 0, and the candy for a fight.</summary>
    private static readonly (int Stage, int Candy)[] Ranks = [(46, 20), (75, 25), (95, 30), (110, 40), (125, 50)];

    public static void Write()
    {
        var campaign = CampaignConfigData.Load(new Content(ContentFolder.Find()));
        var table = new StringBuilder("rank,level,attack,health,trophies,rewards\n");
        foreach (var rank in Enum.GetValues<EventAngryGiantRankType>())
        {
            var (stageBefore, candy) = Ranks[(int)rank];
            for (var level = 0; level <= LevelCount; level++)
            {
                var (attack, health) = WriteStagesCommand.GetBoss(
                    campaign, stageBefore + (3 * level) + (3 * Math.Max(level - LastEasyLevel, 0)));
                table.Append(CultureInfo.InvariantCulture, $"{rank},{level},");
                table.Append(
                    CultureInfo.InvariantCulture, $"{WriteStagesCommand.FormatCell(attack)},{WriteStagesCommand.FormatCell(health)},");
                table.Append(CultureInfo.InvariantCulture, $"{Math.Round(5 + (level * level / 10.0))},");
                table.Append(CultureInfo.InvariantCulture, $"money:{(int)MoneyType.candy}:{(level == 0 ? candy / 2 : candy)}\n");
            }
        }

        File.WriteAllText(Path.Combine(ContentFolder.Find(), "tables", "league_levels.csv"), table.ToString());
    }
}
