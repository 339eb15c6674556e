using FirebaseBackend;

namespace ServerAdminDatabase;

/// <summary>When each seasonal event runs.</summary>
public sealed class ServerAdminEventTimeDocument : IFirestoreDeserialize
{
    public IReadOnlyList<EventTime> EventTimes { get; private set; } = [];

    public void Deserialize(IReadOnlyDictionary<string, object?> data)
    {
        var times = new List<EventTime>();
        foreach (var entry in FirestoreUtils.ToList(data, ServerAdminTag.EVENTS))
        {
            var time = new EventTime();
            time.Deserialize((IReadOnlyDictionary<string, object?>)entry!);
            times.Add(time);
        }

        EventTimes = times;
    }
}
