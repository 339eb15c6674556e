namespace Ads;

/// <summary>What became of an ad. Only a finished one counts as watched.</summary>
public enum ShowAdResult
{
    Failed = 0,
    Skipped = 1,
    Finished = 2,
}
