namespace UI;

/// <summary>A page of a calendar with a gift for each day. Its last line is centred.</summary>
/// <remarks>It has no rules of its own: the feature sets the state of each day, and handles claims.</remarks>
public sealed class GiftCalendar : Row, ISampled
{
    private readonly float dayWidth;
    private readonly Action claim;
    private readonly List<GiftDayUI> days = [];

    /// <param name="width">The width of a day.</param>
    /// <param name="claim">Called when the player claims a gift.</param>
    public GiftCalendar(float width, Action claim)
    {
        (dayWidth, this.claim) = (width, claim);
        Wraps = true;
        Align = Anchor.Middle;
        Gap = 24;
    }

    public static Node MakeSample()
    {
        var calendar = new GiftCalendar(216, static () => { });
        calendar.SetData(
        [
            new GiftDay(8, new ResourceItem(ResourceType.money, (int)MoneyType.gem, 100), GiftState.Claimed),
            new GiftDay(9, new ResourceItem(ResourceType.money, (int)MoneyType.zodiac_ticket, 3), GiftState.Claimable),
            new GiftDay(10, new ResourceItem(ResourceType.gacha_chest, 0, 1), GiftState.Upcoming),
            new GiftDay(
                11, new ResourceItem(ResourceType.money, (int)MoneyType.gold, new BigNumber(UnitType.A, 128.4)), GiftState.Upcoming),
            new GiftDay(12, new ResourceItem(ResourceType.hero, 105, 1), GiftState.Upcoming),
            new GiftDay(13, new ResourceItem(ResourceType.money, (int)MoneyType.elder_stone, 2), GiftState.Claimable),
            new GiftDay(14, new ResourceItem(ResourceType.money, (int)MoneyType.ore, 50), GiftState.Upcoming),
        ]);
        return calendar;
    }

    /// <summary>Shows the given days. Nodes that exist already are reused in their order.</summary>
    public void SetData(IReadOnlyList<GiftDay> gifts)
    {
        while (days.Count < gifts.Count)
        {
            days.Add(Add(new GiftDayUI(dayWidth, claim)));
        }

        for (var i = 0; i < days.Count; i++)
        {
            days[i].Active = i < gifts.Count;
            if (days[i].Active)
            {
                days[i].SetData(gifts[i]);
            }
        }
    }
}
