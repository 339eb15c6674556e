namespace EventAngryGiant;

/// <summary>
/// Whether the player can enter the Angry Giant event now, and the result of a season that has ended in the meantime.
/// </summary>
public sealed class EventAngryGiantEnterModeMessage
{
    /// <summary>
    /// SUCCESS if the player can enter, otherwise the reason why not. EVENT_ANGRY_GIANT_SEASON_ENDED is returned once,
    /// with the result of the last season in which the player took part. Then the player can enter the present one.
    /// </summary>
    public int LogicCode { get; private set; }

    /// <summary>The player's position at the end of the season that is over.</summary>
    public int RankNumber { get; init; }

    public EventAngryGiantRankType OldRank { get; init; }

    public EventAngryGiantRankType NewRank { get; init; }

    /// <summary>The rewards for the position at the end of that season. The player has got them already.</summary>
    public IReadOnlyList<ResourceItem> Rewards { get; init; } = [];

    public EventAngryGiantEnterModeMessage WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}

/// <summary>The player has bought the event's special pack. Published once its bonuses apply.</summary>
public readonly record struct AngryGiantPackBought;
