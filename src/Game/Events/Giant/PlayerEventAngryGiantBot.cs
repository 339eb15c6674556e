namespace EventAngryGiant;

/// <summary>Somebody in the ranking: a neighbour, or the player.</summary>
public sealed class PlayerEventAngryGiantBot : ISaved
{
    public string BotName { get; set; } = "";

    /// <summary>What this one will have at the end of the season.</summary>
    public int TotalTrophy { get; set; }

    public bool IsPlayer { get; internal init; }

    /// <summary>The place, from 1, as the last ranking found it.</summary>
    public int RankNumber { get; internal set; }

    /// <summary>What this one has now.</summary>
    public int CurrentTrophy { get; internal set; }

    /// <summary>Works out what a neighbour has on a day of the season: a little less than his share, and all on the last one.</summary>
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
