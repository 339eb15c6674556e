using System.Text;

namespace Character;

/// <summary>A set of stats: those of a fighter, or the bonuses of an item.</summary>
public sealed class Stats
{
    private readonly Dictionary<StatType, BigNumber> allStats;

    public Stats() => allStats = [];

    public Stats(Stats other) => allStats = new Dictionary<StatType, BigNumber>(other.allStats);

    /// <summary>The stats that are present, in the order in which they were added.</summary>
    public IReadOnlyDictionary<StatType, BigNumber> AllStats => allStats;

    /// <summary>Reads all eight stats from a table row. Each column is named after its stat.</summary>
    public static Stats Read(TableRow row)
    {
        var stats = new Stats();
        foreach (var type in Enum.GetValues<StatType>())
        {
            if (type != StatType.none)
            {
                stats.ReplaceStat(type, row[type.ToString()].Value(BigNumber.Parse));
            }
        }

        return stats;
    }

    /// <summary>Returns a stat. A missing one counts as 1, so that multiplying by it changes nothing.</summary>
    public BigNumber GetStat(StatType type) => allStats.TryGetValue(type, out var value) ? value : BigNumber.One;

    /// <summary>Returns a stat that never becomes a large number, such as a chance, or 0 if it is missing.</summary>
    public float GetUnScalableStat(StatType type) => allStats.GetValueOrDefault(type).GetUnit(UnitType.normal);

    public float GetAttackSpeed() => GetUnScalableStat(StatType.attack_speed);

    public float GetCriticalChance() => GetUnScalableStat(StatType.critical_chance);

    public float GetDoubleShot() => GetUnScalableStat(StatType.double_shot);

    public float GetTripleShot() => GetUnScalableStat(StatType.triple_shot);

    public void AddStat(StatType type, BigNumber value) => allStats[type] = allStats.GetValueOrDefault(type) + value;

    public void ReplaceStat(StatType type, BigNumber value) => allStats[type] = value;

    /// <summary>Returns a text with one line of rich text for each stat.</summary>
    public string GetStatDetailInTextWithColor()
    {
        var text = new StringBuilder();
        foreach (var (type, value) in allStats)
        {
            text.Append(text.Length > 0 ? "\n" : "").Append(Text(type.ToString()).ToUpperInvariant())
                .Append(" <color=#FFEB04>+").Append(value.GetValueTextInPercent()).Append("</color>");
        }

        return text.ToString();
    }
}
