namespace Platform;

/// <summary>Failures that tests and the Workbench can simulate.</summary>
public sealed class Faults
{
    /// <summary>There is no network: no request reaches the cloud or a server.</summary>
    public bool Offline { get; set; }

    public bool FailReads { get; set; }

    public bool FailWrites { get; set; }

    /// <summary>No ad can be loaded.</summary>
    public bool NoAds { get; set; }

    /// <summary>Ads load but do not play.</summary>
    public bool BrokenAds { get; set; }

    /// <summary>No payment goes through.</summary>
    public bool DeclinePayments { get; set; }

    /// <summary>The delay of each request to the cloud or a server.</summary>
    public TimeSpan Delay { get; set; }

    /// <summary>How many more requests to the cloud succeed before all others fail, or null for no limit.</summary>
    public int? RequestsBeforeFailure { get; set; }

    /// <summary>Returns why the next request fails, or null if it succeeds.</summary>
    internal string? TakeNextFailure(bool writes)
    {
        if (RequestsBeforeFailure is { } remaining)
        {
            if (remaining <= 0)
            {
                return "The connection was lost.";
            }

            RequestsBeforeFailure = remaining - 1;
        }

        return Offline ? "There is no network." : (writes ? FailWrites : FailReads) ? "The cloud refused." : null;
    }
}
