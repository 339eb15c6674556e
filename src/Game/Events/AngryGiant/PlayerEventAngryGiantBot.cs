namespace EventAngryGiant;

/// <summary>An entry in the ranking: a simulated neighbour, or the player.</summary>
public sealed class PlayerEventAngryGiantBot : ISaved
{
    public string BotName { get; set; } = "";

    /// <summary>The trophies at the end of the season.</summary>
    public int TotalTrophy { get; set; }

    public bool IsPlayer { get; internal init; }

    /// <summary>The place in the last ranking, from 1.</summary>
    public int RankNumber { get; internal set; }

    /// <summary>The trophies up to now.</summary>
    public int CurrentTrophy { get; internal set; }

    /// <summary>
    /// Works out the trophies of a neighbour up to a day of the season: a little less than that day's
    /// share, and all on the last day.
    /// </summary>
    public void LoadCurrentTrophy(float currentSeasonDay, int totalSeasonDay)
    {
        const float LastDay = 0.96f;
        const float Behind = 0.05f;
        var share = 1f / Math.Max(totalSeasonDay, 1);
        CurrentTrophy = currentSeasonDay >= totalSeasonDay - LastDay ? TotalTrophy
            : currentSeasonDay >= totalSeasonDay - LastDay - 1 ? (int)(share * MathF.Floor(currentSeasonDay) * TotalTrophy)
            : (int)(Math.Max(share - Behind, 0) * MathF.Floor(currentSeasonDay + 1) * TotalTrophy);
    }

    public void Describe(SavedFields fields)
    {
        BotName = fields.Value("bot_name", BotName);
        TotalTrophy = fields.Value("total_trophy", TotalTrophy);
    }
}
