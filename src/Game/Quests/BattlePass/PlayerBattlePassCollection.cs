namespace BattlePass;

/// <summary>The player's progress in the current season of the battle pass, and in the last ones.</summary>
/// <remarks>
/// A season ends by the clock of the device, which may be ahead. Ended seasons are therefore kept for a while. If one of
/// them turns out to be still running, it continues, and the season that began too early follows after it.
/// </remarks>
public sealed class PlayerBattlePassCollection : BasePlayerComponent
{
    private const int MaxKeptSeasons = 2;

    /// <summary>The current season.</summary>
    public PlayerBattlePassSeason Season { get; private set; } = new();

    /// <summary>The seasons that are kept besides the current one, in case the clock was wrong.</summary>
    public List<PlayerBattlePassSeason> KeptSeasons { get; } = [];

    /// <summary>Begins the next season today.</summary>
    public void OnNewSeason()
    {
        ChangeTo(new PlayerBattlePassSeason { SeasonIndex = Season.SeasonIndex + 1 });
        Season.Period.Begin();
    }

    /// <summary>
    /// Switches to the earliest season that is still running. Returns false if that is the current one or there is none.
    /// </summary>
    public bool SwitchToRunningSeason()
    {
        var earliestSeason = KeptSeasons.Append(Season).Where(static season => season.Period.IsRunning)
            .MinBy(static season => season.SeasonIndex);
        if (earliestSeason is null || earliestSeason == Season)
        {
            return false;
        }

        // If the season began while the clock was ahead, its time counts from today.
        ChangeTo(earliestSeason);
        Season.Period.TryCorrectStart();
        return true;
    }

    /// <summary>Stops counting the progress of the quests, because another season or collection replaces it.</summary>
    public void UnbindQuests() => Season.Quests.ForEach(static quest => quest.ChangeBaseQuest(null));

    protected override void Describe(SavedFields fields)
    {
        Season.Describe(fields);
        fields.Items("other_seasons", KeptSeasons);
    }

    private void ChangeTo(PlayerBattlePassSeason season)
    {
        UnbindQuests();
        KeptSeasons.Remove(season);
        if (Season.SeasonIndex >= 0)
        {
            KeptSeasons.Add(Season);
        }

        if (KeptSeasons.Count > MaxKeptSeasons)
        {
            KeptSeasons.Remove(KeptSeasons.MinBy(static other => other.SeasonIndex)!);
        }

        Season = season;
    }
}
