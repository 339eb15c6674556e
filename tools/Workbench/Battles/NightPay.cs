using System.Globalization;
using Character;
using IdleReward;

namespace Workbench;

/// <summary>Takes the pay for resting, and tells how much attack that of a night gives, beside what a whole day gives.</summary>
internal sealed class NightPay
{
    // Looks are an hour apart; who was away for longer than a few has slept.
    private static readonly TimeSpan Night = TimeSpan.FromHours(8);

    private string told = "-";
    private double lastMorning;

    private static double Attack => PlayerService.PlayerStatsService.GetPlayerStat(StatType.attack).GetValueInDouble();

    /// <summary>Takes it, and puts on what was found.</summary>
    public IdleRewardResultCode Take()
    {
        var rest = PlayerService.IdleRewardService;
        var isNight = rest.GetCurrentIdleTime() >= Night.TotalSeconds;
        QuestFollower.WearTheBest();
        var morning = Attack;
        var pay = rest.OnClickClaimReward();
        QuestFollower.WearTheBest();
        if (isNight)
        {
            var gain = Attack / morning * Train(pay.Rewards[0].ResourceBigNumber);
            told = string.Create(CultureInfo.InvariantCulture, $"{gain - 1:0.0%} of {(morning / lastMorning) - 1:0.0%}");
            lastMorning = morning;
        }

        return pay;
    }

    /// <summary>What the last night gave, and how much stronger the hero had become since the one before.</summary>
    public string Tell() => told;

    // By how much attack would grow if all the gold went there. The first level is worth as much as ten later ones.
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
