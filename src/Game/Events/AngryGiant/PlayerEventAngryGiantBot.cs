namespace EventAngryGiant;

/// <summary>An entry in the ranking: a bot, which stands for another player, or the player.</summary>
public sealed class PlayerEventAngryGiantBot : ISaved
{
    public string BotName { get; set; } = "";

    /// <summary>The trophies that a bot will have at the end of the season.</summary>
    public int TotalTrophy { get; set; }

    public bool IsPlayer { get; internal init; }

    /// <summary>The position in the ranking, from 1.</summary>
    public int RankNumber { get; internal set; }

    /// <summary>The trophies up to now.</summary>
    public int CurrentTrophy { get; internal set; }

    /// <summary>
    /// Calculates the trophies that a bot has on a day of the season. At first they grow more slowly than in proportion
    /// to the time. On the last day, the bot has all of them.
    /// </summary>
    public void LoadCurrentTrophy(float currentSeasonDay, int totalSeasonDay)
    {
        const float LastDayLength = 0.96f;
        const float EarlyDailyShareReduction = 0.05f;
        var dailyShare = 1f / Math.Max(totalSeasonDay, 1);
        CurrentTrophy = currentSeasonDay >= totalSeasonDay - LastDayLength ? TotalTrophy
            : currentSeasonDay >= totalSeasonDay - LastDayLength - 1 ? (int)(dailyShare * MathF.Floor(currentSeasonDay) * TotalTrophy)
            : (int)(Math.Max(dailyShare - EarlyDailyShareReduction, 0) * MathF.Floor(currentSeasonDay + 1) * TotalTrophy);
    }

    public void Describe(SavedFields fields)
    {
        BotName = fields.Value("bot_name", BotName);
        TotalTrophy = fields.Value("total_trophy", TotalTrophy);
    }
}
