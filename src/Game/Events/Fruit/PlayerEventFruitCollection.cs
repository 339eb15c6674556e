using Events;

namespace EventFruit;

/// <summary>What the player has summoned and opened in a season of a fruit event.</summary>
public sealed class PlayerEventFruitCollection : PlayerSeason<PlayerEventFruitCollection>
{
    public DailyProgress<PlayerFruitDay> Days { get; } = new("time_refresh", TimeService.TodayMidnight);

    public PlayerFruitDay Today => Days.Today;

    /// <summary>The number of summons in this season.</summary>
    public int TotalSummon { get; set; }

    /// <summary>The gifts that were claimed, by the number of summons that they require.</summary>
    public List<int> BonusRewards { get; } = [];

    protected override void CarryOver(PlayerEventFruitCollection before)
    {
        // The schedule may be loaded only after the first summons. Those of a day on which the
        // season was running count for it.
        if (before.SeasonStartTime == default && before.Days.Since >= SeasonStartTime)
        {
            TotalSummon = Today.NumberSummonInDay = before.Today.NumberSummonInDay;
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
