using Character;

namespace Player;

/// <summary>The hero's trained stats.</summary>
public sealed class PlayerStatsService
{
    private readonly Dictionary<StatType, int> levels =
        Enum.GetValues<StatType>().Where(static type => type != StatType.none).ToDictionary(static type => type, _ => 1);

    /// <summary>The level of every stat.</summary>
    public IReadOnlyDictionary<StatType, int> GetStatLevel() => levels;
}
