namespace SevenDayLogin;

/// <summary>The table with the gifts of the seven days.</summary>
public sealed class SevenDayLoginDataConfig : IConfigData<SevenDayLoginDataConfig>
{
    private SevenDayLoginDataConfig(Content content) => Days =
        content.ReadTable("seven_day_login").Read(static row => (row.Level("day"), Gifts: row["rewards"].List(ResourceItem.Read)))
            .Select(static day => day.Gifts).ToList();

    /// <summary>The gifts by the index of their day.</summary>
    public IReadOnlyList<IReadOnlyList<ResourceItem>> Days { get; }

    public static SevenDayLoginDataConfig Load(Content content) => new(content);

    /// <summary>Returns all gifts of a day; none if the table does not have that day.</summary>
    public IReadOnlyList<ResourceItem> GetRewards(int dayIndex) => Days.ElementAtOrDefault(dayIndex) ?? [];
}
