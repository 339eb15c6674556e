using System.Globalization;
using Character;
using IdleReward;

namespace Workbench;

/// <summary>
/// Claims idle rewards. Measures how much those of a night add to the hero's attack, compared with the growth in a
/// whole day.
/// </summary>
internal sealed class OvernightRewards
{
    // The player comes each hour, so a longer absence is a night.
    private static readonly TimeSpan MinNightLength = TimeSpan.FromHours(8);

    private string description = "-";
    private double attackLastMorning;

    private static double Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();

    /// <summary>Claims the idle rewards, and equips the best items.</summary>
    public IdleRewardResultCode Claim()
    {
        var service = PlayerService.IdleRewardService;
        var isNight = service.GetCurrentIdleTime() >= MinNightLength.TotalSeconds;
        QuestFollower.EquipBestItems();
        var attackBefore = Attack;
        var result = service.OnClickClaimReward();
        QuestFollower.EquipBestItems();
        if (isNight)
        {
            var gain = Attack / attackBefore * GetTrainingFactor(result.Rewards[0].ResourceBigNumber);
            description = string.Create(CultureInfo.InvariantCulture, $"{gain - 1:0.0%} of {(attackBefore / attackLastMorning) - 1:0.0%}");
            attackLastMorning = attackBefore;
        }

        return result;
    }

    /// <summary>
    /// Returns by how much the idle rewards of the last night have raised the attack, and by how much the attack has
    /// grown since the night before.
    /// </summary>
    public string Describe() => description;

    // Returns the factor by which the attack grows if all gold is spent on it. Level 1 gives as much attack as ten
    // later ones together.
    private static double GetTrainingFactor(BigNumber gold)
    {
        var training = PlayerService.PlayerStatsService;
        var levels = 0;
        while (training.GetCostEnhance(StatType.attack, levels + 1) <= gold)
        {
            levels++;
        }

        return 1 + (levels / (training.GetStatLevel(StatType.attack) + 9.0));
    }
}
