namespace Platform;

/// <summary>
/// Writes events into the <see cref="EventLog"/>. If properties of the user have changed, an event with them comes
/// first.
/// </summary>
internal sealed class LocalAnalytics(EventLog events) : IAnalytics
{
    private readonly Dictionary<string, string?> properties = [];
    private readonly SortedDictionary<string, string?> changedProperties = new(StringComparer.Ordinal);

    public void SetUserId(string id) => SetUserProperty("user_id", id);

    public void SetUserProperty(string name, string? value)
    {
        if (properties.GetValueOrDefault(name) != value)
        {
            properties[name] = value;
            changedProperties[name] = value;
        }
    }

    public void LogEvent(string name, params ReadOnlySpan<EventParameter> parameters)
    {
        if (changedProperties.Count > 0)
        {
            events.Write("event", "user_properties", [.. changedProperties.Select(entry => new EventParameter(entry.Key, entry.Value))]);
            changedProperties.Clear();
        }

        events.Write("event", name, parameters);
    }
}
