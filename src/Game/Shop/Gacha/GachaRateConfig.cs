namespace Gacha;

/// <summary>A summon level of the gacha: how many summons it takes to reach it, and its drop rates.</summary>
/// <remarks>A row of summon_levels.csv.</remarks>
/// <param name="SummonLevel">The level.</param>
/// <param name="SummonRequire">How many summons the step from the level before takes.</param>
/// <param name="RateRarityConfigs">
/// The drop rates: the chance of each rarity. Items are drawn by the same numbers that players can read.
/// </param>
public sealed record GachaRateConfig(
    int SummonLevel, int SummonRequire, IReadOnlyList<RateRarityConfig> RateRarityConfigs)
{
    private static readonly RarityEnum[] Rarities =
        [.. Enum.GetValues<RarityEnum>().Where(static rarity => rarity != RarityEnum.none).Order()];

    // Rarities with rate 0 are left out: a draw of exactly 0 would pick them.
    private readonly RateRarityConfig[] sortedRates =
        [.. RateRarityConfigs.Where(static row => row.Rate > 0).OrderBy(static row => row.Rate)];

    private readonly float totalRate = RateRarityConfigs.Sum(static row => row.Rate);

    public static GachaRateConfig Read(TableRow row)
    {
        var (level, summons) = (row.Level("level"), row["summons"].Int);
        var rates = new RateRarityConfig[Rarities.Length];
        for (var i = 0; i < rates.Length; i++)
        {
            rates[i] = new RateRarityConfig(row[Rarities[i].ToString()].Float, Rarities[i]);
        }

        return new GachaRateConfig(level, summons, rates);
    }

    /// <summary>Draws the rarity of one item.</summary>
    public RarityEnum GetRarityGacha(Random random)
    {
        var randomRate = random.NextSingle() * totalRate;
        foreach (var (rate, rarity) in sortedRates)
        {
            if (randomRate <= rate)
            {
                return rarity;
            }

            randomRate -= rate;
        }

        return RarityEnum.common;
    }
}

/// <summary>How likely a rarity is, in percent.</summary>
public readonly record struct RateRarityConfig(float Rate, RarityEnum Rarity);
