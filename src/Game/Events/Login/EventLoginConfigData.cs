namespace EventLogin;

/// <summary>The tables of the login event.</summary>
public sealed class EventLoginConfigData : IConfigData<EventLoginConfigData>
{
    private EventLoginConfigData(Content content)
    {
        LoginDailyData = content.ReadTable("event_login")
            .Read(static row => new BonusReward(row.Level("day"), [ResourceItem.Read(row["reward"])]));
        LoginCumulativeData = content.ReadTable("event_login_gifts").Read(BonusReward.Read);
    }

    /// <summary>The gift of each day.</summary>
    public IReadOnlyList<BonusReward> LoginDailyData { get; }

    /// <summary>The further gifts, each for a number of days on which the player opened the game.</summary>
    public IReadOnlyList<BonusReward> LoginCumulativeData { get; }

    public static EventLoginConfigData Load(Content content) => new(content);
}
