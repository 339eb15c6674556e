using Ads;

namespace Research;

/// <summary>The player's saved researches, and the one in progress.</summary>
public sealed class PlayerResearchCollection : BasePlayerComponent
{
    /// <summary>The id that means "no research".</summary>
    public const int NoResearchId = -1;

    private readonly Dictionary<int, PlayerResearch> researches = [];

    /// <summary>The ads of today that shortened a research.</summary>
    public DailyAds Ads { get; } = new("research_number_watch_ad");

    /// <summary>The midnight of the day for which the ads are counted.</summary>
    public DayStamp TimeRefreshAd { get; } = new("research_time_refresh_ad", TimeConstant.TimeBase);

    /// <summary>The id of the research that was finished last, until the player has been told about it.</summary>
    public int LastUpdatedId { get; set; } = NoResearchId;

    public IReadOnlyDictionary<int, PlayerResearch> ResearchOwned => researches;

    /// <summary>The research in progress, or null.</summary>
    public PlayerResearch? Running => researches.Values.FirstOrDefault(static research => research.IsUpdate);

    public int GetResearchLevel(int id) => researches.GetValueOrDefault(id)?.Level ?? 0;

    /// <summary>Begins the next level of a research.</summary>
    public void UpdateResearch(int id, TimeSpan duration)
    {
        researches.TryAdd(id, new PlayerResearch { Id = id });
        var research = researches[id];
        research.IsUpdate = true;
        research.DurationSeconds = (long)duration.TotalSeconds;
        research.UpdateTime = TimeService.CurrentTime + duration;
    }

    /// <summary>Finishes the level that is in progress.</summary>
    public void UpdateResearchSuccess(PlayerResearch research)
    {
        research.IsUpdate = false;
        research.Level = Math.Clamp(research.Level, 0, int.MaxValue - 1) + 1;
        research.UpdateTime = TimeService.CurrentTime;
        LastUpdatedId = research.Id;
    }

    protected override void Describe(SavedFields fields)
    {
        Ads.Describe(fields);
        TimeRefreshAd.Describe(fields);
        LastUpdatedId = fields.Value("research_last_updated_id", LastUpdatedId);
        fields.Items("research_owned", researches, static research => research.Id);
    }
}
