using System.Globalization;
using Character;
using IdleReward;

namespace Workbench;

/// <summary>
/// Claims the pay for resting, and compares what that of a night adds to the attack with a whole day.
/// </summary>
internal sealed class NightPay
{
    // The player is there each hour, so a longer absence is a night.
    private static readonly TimeSpan Night = TimeSpan.FromHours(8);

    private string told = "-";
    private double lastMorning;

    private static double Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();

    /// <summary>Claims the pay, and equips what was in it.</summary>
    public IdleRewardResultCode Take()
    {
        var service = PlayerService.IdleRewardService;
        var isNight = service.GetCurrentIdleTime() >= Night.TotalSeconds;
        QuestFollower.WearTheBest();
        var morning = Attack;
        var claimed = service.OnClickClaimReward();
        QuestFollower.WearTheBest();
        if (isNight)
        {
            var gain = Attack / morning * Train(claimed.Rewards[0].ResourceBigNumber);
            told = string.Create(CultureInfo.InvariantCulture, $"{gain - 1:0.0%} of {(morning / lastMorning) - 1:0.0%}");
            lastMorning = morning;
        }

        return claimed;
    }

    /// <summary>
    /// Returns by how much the pay of the last night has raised the attack, and by how much it has grown since the
    /// night before.
    /// </summary>
    public string Tell() => told;

    // Returns the factor by which the attack grows if all gold is spent on it. The first level is worth ten later ones.
    private static double Train(BigNumber gold)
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
