namespace EventAngryGiant;

/// <summary>
/// Whether the player can enter the league now, and the result of the season that has ended in the meantime.
/// </summary>
public sealed class EventAngryGiantEnterModeMessage
{
    /// <summary>
    /// 0 if the player can enter, else the reason why not. The end of a season is reported first, and only once.
    /// </summary>
    public int LogicCode { get; private set; }

    /// <summary>The player's place at the end of that season.</summary>
    public int RankNumber { get; init; }

    public EventAngryGiantRankType OldRank { get; init; }

    public EventAngryGiantRankType NewRank { get; init; }

    /// <summary>The rewards for that place. The player has received them already.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    public EventAngryGiantEnterModeMessage WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}
