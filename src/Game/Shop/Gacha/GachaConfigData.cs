namespace Gacha;

/// <summary>The tables of the gacha.</summary>
public sealed class GachaConfigData : IConfigData<GachaConfigData>
{
    private readonly IReadOnlyList<GachaRateConfig> levels;

    private GachaConfigData(Content content)
    {
        levels = content.ReadTable("summon_levels").Read(GachaRateConfig.Read);
        General = content.ReadTable("summons").Read(GachaGeneralConfig.Read)[0];
    }

    public GachaGeneralConfig General { get; }

    public int MaxGachaLevel => levels.Count;

    public static GachaConfigData Load(Content content) => new(content);

    /// <summary>
    /// Returns the summon level after a number of summons, and how many of them count toward the next level.
    /// </summary>
    public int GetLevelGacha(int numberSummon, out int expLeft)
    {
        var level = 1;
        expLeft = numberSummon;
        foreach (var row in levels)
        {
            if (expLeft < row.SummonRequire)
            {
                break;
            }

            expLeft -= row.SummonRequire;
            level = row.SummonLevel;
        }

        return level;
    }

    /// <summary>
    /// Returns how many summons it takes to get from this level to the next. On the last level, returns how many that
    /// level took.
    /// </summary>
    public int GetGachaLevelUpRequire(int summonLevel) => levels[Math.Min(summonLevel, levels.Count - 1)].SummonRequire;

    /// <summary>Returns how many summons in total it takes to reach a level.</summary>
    public int GetSummonsOfLevel(int summonLevel) => levels.Take(summonLevel).Sum(static row => row.SummonRequire);

    /// <summary>
    /// Returns the chances of the rarities on a summon level. Unknown levels, from a newer game, have those of the
    /// highest.
    /// </summary>
    public GachaRateConfig GetGachaRateConfig(int summonLevel) => levels[Math.Clamp(summonLevel, 1, levels.Count) - 1];

    /// <summary>The chances of the rarities on all summon levels, from the first one up.</summary>
    public IReadOnlyList<GachaRateConfig> GetGachaRateConfigs() => levels;
}
