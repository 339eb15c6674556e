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

    /// <summary>Returns the level after so many summons, and how many of them count toward the next level.</summary>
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

    /// <summary>Returns how many summons the next level takes. The last level returns its own number.</summary>
    public int GetGachaLevelUpRequire(int summonLevel) => levels[Math.Min(summonLevel, levels.Count - 1)].SummonRequire;

    /// <summary>Returns the fewest summons with which a level is reached.</summary>
    public int GetSummonsOfLevel(int summonLevel) => levels.Take(summonLevel).Sum(static row => row.SummonRequire);

    /// <summary>Returns the chances on a level. Unknown levels, from a newer game, have those of the highest.</summary>
    public GachaRateConfig GetGachaRateConfig(int summonLevel) => levels[Math.Clamp(summonLevel, 1, levels.Count) - 1];

    /// <summary>The chances on all levels, from the first one up.</summary>
    public IReadOnlyList<GachaRateConfig> GetGachaRateConfigs() => levels;
}
