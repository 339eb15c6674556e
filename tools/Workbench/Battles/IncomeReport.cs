using System.Globalization;
using Ads.Message;
using Gacha;
using Money.Message;

namespace Workbench;

/// <summary>Compares the income of a day in each currency with the planned income.</summary>
internal sealed class IncomeReport
{
    private static readonly double[] PlannedDays = [1, 7, 30];

    /// <summary>The planned income of each currency on each of <see cref="PlannedDays"/>.</summary>
    private static readonly Dictionary<MoneyType, double[]> PlannedIncome = new()
    {
        [MoneyType.gold] = [2e6, 270e6, 9e9],
        [MoneyType.gem] = [3440, 760, 950],
        [MoneyType.relic] = [315, 690, 2350],
        [MoneyType.exp_shard] = [62, 46, 55],
        [MoneyType.elder_stone] = [14, 18, 18],
        [MoneyType.trait_key] = [100, 180, 195],
        [MoneyType.ore] = [385, 620, 700],
        [MoneyType.mini_game_torch] = [66, 66, 66],
        [MoneyType.ring_dust] = [0, 30, 30],
        [MoneyType.candy] = [100, 110, 150],
        [MoneyType.crystal] = [91, 109, 178],
        [MoneyType.soul] = [4e3, 45e3, 370e3],
        [MoneyType.zodiac_ticket] = [5, 5, 5],
    };

    private readonly Dictionary<MoneyType, double> incomeToday = [];
    private readonly Dictionary<string, int> adsToday = [];

    public IncomeReport()
    {
        WorldMessenger.Sub<MoneyEarnMessage>(earned =>
            incomeToday[earned.Type] = incomeToday.GetValueOrDefault(earned.Type) + earned.Value.GetValueInDouble());
        WorldMessenger.Sub<WatchAdSucceed>(ad => adsToday[ad.PlacementId] = adsToday.GetValueOrDefault(ad.PlacementId) + 1);
    }

    /// <summary>
    /// Returns the income since the last call as "actual/planned (owned)", the watched ads, the number of all summons
    /// so far, and the gain from the idle rewards of the last night.
    /// </summary>
    public string TakeReport(int day)
    {
        var lines = PlannedIncome.Select(plan =>
            $"{plan.Key} {Format(incomeToday.GetValueOrDefault(plan.Key))}/" +
            $"{Format(PowerReport.Interpolate(PlannedDays, plan.Value, day))} " +
            $"({PlayerService.MoneyService.GetMoney(plan.Key)})");
        var summons = Enum.GetValues<GachaType>().Select(static type => $"{type} {PlayerService.GachaService.GetNumberOfGacha(type)}");
        var report = $"{string.Join("  ", lines)}  ads: {string.Join(", ", adsToday.Select(static ad => $"{ad.Key} {ad.Value}"))}  " +
            $"summons: {string.Join(", ", summons)}  " +
            $"attack gained by idle rewards of a night: {Singleton.Of<OvernightRewards>().Describe()}";
        incomeToday.Clear();
        adsToday.Clear();
        return report;
    }

    private static string Format(double amount) =>
        amount < 1000 ? amount.ToString("0", CultureInfo.InvariantCulture) : WriteStagesCommand.FormatCell(amount);
}
