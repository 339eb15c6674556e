using System.Globalization;
using Ads.Message;
using Gacha;
using Money.Message;

namespace Workbench;

/// <summary>Compares what a day has brought of each currency with the plan.</summary>
internal sealed class Incomes
{
    private static readonly double[] Days = [1, 7, 30];

    private static readonly Dictionary<MoneyType, double[]> Planned = new()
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

    private readonly Dictionary<MoneyType, double> today = [];
    private readonly Dictionary<string, int> ads = [];

    public Incomes()
    {
        WorldMessenger.Sub<MoneyEarnMessage>(earned =>
            today[earned.Type] = today.GetValueOrDefault(earned.Type) + earned.Value.GetValueInDouble());
        WorldMessenger.Sub<WatchAdSucceed>(ad => ads[ad.PlacementId] = ads.GetValueOrDefault(ad.PlacementId) + 1);
    }

    /// <summary>
    /// Returns the income since the last call as "actual/planned (owned)", the ads watched, the total of all summons,
    /// and the value of the last night's pay.
    /// </summary>
    public string Take(int day)
    {
        var lines = Planned.Select(plan =>
            $"{plan.Key} {Write(today.GetValueOrDefault(plan.Key))}/{Write(PowerBudget.Between(Days, plan.Value, day))} " +
            $"({PlayerService.MoneyService.GetMoney(plan.Key)})");
        var summons = Enum.GetValues<GachaType>().Select(static type => $"{type} {PlayerService.GachaService.GetNumberOfGacha(type)}");
        var told = $"{string.Join("  ", lines)}  ads: {string.Join(", ", ads.Select(static ad => $"{ad.Key} {ad.Value}"))}  summons: " +
            $"{string.Join(", ", summons)}  attack gained by a night's pay: {Singleton.Of<NightPay>().Tell()}";
        today.Clear();
        ads.Clear();
        return told;
    }

    private static string Write(double amount) =>
        amount < 1000 ? amount.ToString("0", CultureInfo.InvariantCulture) : WriteStagesCommand.Cell(amount);
}
