/*
 * Receives the event list from the cloud document, which ServerAdminLoadService then indexes by
 * event type.
 */
namespace ServerAdminDatabase;

/// <summary>When each seasonal event runs.</summary>
public sealed class ServerAdminEventTimeDocument : ISaved
{
    public List<EventTime> EventTimes { get; } = [];

    public void Describe(SavedFields fields) => fields.Items(ServerAdminTag.EVENTS, EventTimes);
}
