namespace BattlePass;

/// <summary>The player's season on the pass, and the last ones beside it.</summary>
/// <remarks>
/// Only the clock says that a season is over, and a clock may be ahead. So one that has ended is kept for a while: when it
/// turns out that it still runs, it goes on as it was, and the one that came too early waits for its turn.
/// </remarks>
public sealed class PlayerBattlePassCollection : BasePlayerComponent
{
    private const int MostOthers = 2;

    /// <summary>The season that counts.</summary>
    public PlayerBattlePassSeason Season { get; private set; } = new();

    public List<PlayerBattlePassSeason> OtherSeasons { get; } = [];

    /// <summary>Begins a season with the present day.</summary>
    public void OnNewSeason()
    {
        ChangeTo(new PlayerBattlePassSeason { SeasonIndex = Season.SeasonIndex + 1 });
        Season.Time.Begin();
    }

    /// <summary>Goes on with the first season that is not over. False if that is the one that counts already.</summary>
    public bool FindSeason()
    {
        var first = OtherSeasons.Append(Season).Where(static season => season.Time.IsRunning)
            .MinBy(static season => season.SeasonIndex);
        if (first is null || first == Season)
        {
            return false;
        }

        // One that came too early counts from now on.
        ChangeTo(first);
        Season.Time.GoOn();
        return true;
    }

    /// <summary>Lets nothing count for these quests any more, because others take their place.</summary>
    public void Drop() => Season.Quests.ForEach(static quest => quest.ChangeBaseQuest(null));

    protected override void Describe(SavedFields fields)
    {
        Season.Describe(fields);
        fields.Items("other_seasons", OtherSeasons);
    }

    private void ChangeTo(PlayerBattlePassSeason season)
    {
        Drop();
        OtherSeasons.Remove(season);
        if (Season.SeasonIndex >= 0)
        {
            OtherSeasons.Add(Season);
        }

        if (OtherSeasons.Count > MostOthers)
        {
            OtherSeasons.Remove(OtherSeasons.MinBy(static other => other.SeasonIndex)!);
        }

        Season = season;
    }
}
