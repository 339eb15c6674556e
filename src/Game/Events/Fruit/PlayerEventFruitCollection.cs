using Events;

namespace EventFruit;

/// <summary>What the player has summoned and opened in a season of a fruit event.</summary>
public sealed class PlayerEventFruitCollection : PlayerSeason<PlayerEventFruitCollection>
{
    /// <summary>The midnight with which the present day began.</summary>
    public DayStamp TimeRefresh { get; } = new("time_refresh", TimeService.TodayMidnight);

    public int NumberSummonInDay { get; set; }

    /// <summary>How many summons this season has seen.</summary>
    public int TotalSummon { get; set; }

    /// <summary>The fruit that were found today.</summary>
    public List<int> FruitClaimIds { get; } = [];

    /// <summary>The places at which they hung.</summary>
    public List<int> SlotFruitClaimIds { get; } = [];

    /// <summary>The marks whose gifts were taken.</summary>
    public List<int> BonusRewards { get; } = [];

    /// <summary>Whether the player has looked in today.</summary>
    public bool FirstShowEvent { get; set; }

    public void OnNewDay()
    {
        NumberSummonInDay = 0;
        FruitClaimIds.Clear();
        SlotFruitClaimIds.Clear();
        FirstShowEvent = false;
    }

    protected override void Follow(PlayerEventFruitCollection before)
    {
        // Summons of a day on which it already ran are its own, even if the schedule came only now.
        if (before.SeasonStartTime == default && before.TimeRefresh.Since >= SeasonStartTime)
        {
            TotalSummon = NumberSummonInDay = before.NumberSummonInDay;
        }
    }

    protected override void Describe(SavedFields fields)
    {
        base.Describe(fields);
        TimeRefresh.Describe(fields);
        NumberSummonInDay = fields.Value("number_summon_in_day", NumberSummonInDay);
        TotalSummon = fields.Value("total_summon", TotalSummon);
        fields.Values("fruit_claim_id", FruitClaimIds);
        fields.Values("slot_fruit_claim_id", SlotFruitClaimIds);
        fields.Values("bonus_rewards", BonusRewards);
        FirstShowEvent = fields.Value("first_show_event", FirstShowEvent);
    }
}
