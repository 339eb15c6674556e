namespace Gacha;

/// <summary>Every number about summons.</summary>
public sealed class GachaConfigData : IConfigData<GachaConfigData>
{
    private readonly IReadOnlyList<GachaRateConfig> levels;

    private GachaConfigData(Content content)
    {
        levels = content.Table("summon_levels").Read(GachaRateConfig.Read);
        General = content.Table("summons").Read(GachaGeneralConfig.Read)[0];
    }

    public GachaGeneralConfig General { get; }

    public int MaxGachaLevel => levels.Count;

    public static GachaConfigData Load(Content content) => new(content);

    /// <summary>The level after so many summons, and how many of them count toward the next one.</summary>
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

    /// <summary>How many summons the step from a level to the next one takes; at the last one as many as the last step.</summary>
    public int GetGachaLevelUpRequire(int summonLevel) => levels[Math.Min(summonLevel, levels.Count - 1)].SummonRequire;

    /// <summary>The fewest summons with which a level is reached.</summary>
    public int GetSummonsOfLevel(int summonLevel) => levels.Take(summonLevel).Sum(static row => row.SummonRequire);

    /// <summary>The chances on a level; on one that this game does not have yet, those of the highest.</summary>
    public GachaRateConfig GetGachaRateConfig(int summonLevel) => levels[Math.Clamp(summonLevel, 1, levels.Count) - 1];

    /// <summary>The chances on all levels, from the first one up.</summary>
    public IReadOnlyList<GachaRateConfig> GetGachaRateConfigs() => levels;
}
