using Events;

namespace EventFruit;

/// <summary>What the player has summoned and opened in a season of a fruit event.</summary>
public sealed class PlayerEventFruitCollection : PlayerSeason<PlayerEventFruitCollection>
{
    public KeptDays<PlayerFruitDay> Days { get; } = new("time_refresh", TimeService.TodayMidnight);

    public PlayerFruitDay Today => Days.Today;

    /// <summary>How many summons this season has seen.</summary>
    public int TotalSummon { get; set; }

    /// <summary>The marks whose gifts were taken.</summary>
    public List<int> BonusRewards { get; } = [];

    protected override void Follow(PlayerEventFruitCollection before)
    {
        // Summons of a day on which it already ran are its own, even if the schedule came only now.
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
