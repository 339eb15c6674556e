namespace EventAngryGiant;

/// <summary>Whether the player may enter the league now, and how the season ended that is over meanwhile.</summary>
public sealed class EventAngryGiantEnterModeMessage
{
    /// <summary>0 if so, otherwise the reason why not. The end of a season comes first, and is told once.</summary>
    public int LogicCode { get; private set; }

    /// <summary>The place with which it ended.</summary>
    public int RankNumber { get; init; }

    public EventAngryGiantRankType OldRank { get; init; }

    public EventAngryGiantRankType NewRank { get; init; }

    /// <summary>What that place has brought. It is the player's already.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    public EventAngryGiantEnterModeMessage WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}
