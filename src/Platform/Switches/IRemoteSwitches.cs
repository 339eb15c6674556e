namespace Platform;

/// <summary>How the last fetch of the remote values went.</summary>
public enum FetchStatus { Pending, Success, Failure }

/// <summary>Values that the makers change without a new version. A read answers what was activated last.</summary>
public interface IRemoteSwitches
{
    FetchStatus LastFetch { get; }

    /// <summary>When values were last fetched, in UTC.</summary>
    DateTime LastFetchTime { get; }

    /// <summary>What a read answers for keys that were never fetched.</summary>
    void SetDefaults(IReadOnlyDictionary<string, object?> values);

    /// <summary>Fetches the values and keeps them aside. Look at <see cref="LastFetch"/> for how it went.</summary>
    Task Fetch(TimeSpan timeOut);

    /// <summary>Puts the fetched values in force, for later starts too.</summary>
    void Activate();

    string GetString(string key);

    long GetLong(string key);

    bool GetBool(string key);
}
