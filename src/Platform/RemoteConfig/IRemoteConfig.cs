namespace Platform;

/// <summary>The state of the last fetch.</summary>
public enum FetchStatus { Pending, Success, Failure }

/// <summary>Remote configuration: values that can be changed without a new version of the game.</summary>
public interface IRemoteConfig
{
    FetchStatus LastFetch { get; }

    /// <summary>When values were last fetched successfully, in UTC.</summary>
    DateTime LastFetchTime { get; }

    /// <summary>Sets the values of keys that the remote configuration does not have.</summary>
    void SetDefaults(IReadOnlyDictionary<string, object?> values);

    /// <summary>Fetches the values without activating them. <see cref="LastFetch"/> has the result.</summary>
    Task Fetch(TimeSpan timeOut);

    /// <summary>Activates the fetched values, also for later starts.</summary>
    void Activate();

    string GetString(string key);

    long GetLong(string key);

    bool GetBool(string key);
}
