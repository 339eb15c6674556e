using Events;

namespace EventFruit;

/// <summary>The player's summons, opened fruit and claimed gifts in a season of a fruit event.</summary>
public sealed class PlayerEventFruitCollection : PlayerSeason<PlayerEventFruitCollection>
{
    public DailyProgress<PlayerFruitDay> Days { get; } = new("time_refresh", TimeService.TodayMidnight);

    public PlayerFruitDay Today => Days.Today;

    /// <summary>The number of summons in this season.</summary>
    public int TotalSummon { get; set; }

    /// <summary>The gifts that were claimed, by the number of summons that they require.</summary>
    public List<int> BonusRewards { get; } = [];

    protected override void CarryOver(PlayerEventFruitCollection previousSeason)
    {
        // Summons that the player made before the first schedule was loaded count for this season, if it had begun by
        // that day.
        if (previousSeason.SeasonStartTime == default && previousSeason.Days.Start >= SeasonStartTime)
        {
            TotalSummon = Today.NumberSummonInDay = previousSeason.Today.NumberSummonInDay;
        }
    }

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        Days.Describe(fields);
        Today.Describe(fields);
        TotalSummon = fields.Value("total_summon", TotalSummon);
        fields.Values("bonus_rewards", BonusRewards);
    }
}
