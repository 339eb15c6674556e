namespace Ads;

/// <summary>How an ad ended. Only a finished ad counts as watched.</summary>
public enum ShowAdResult
{
    Failed = 0,
    Skipped = 1,
    Finished = 2,
}
