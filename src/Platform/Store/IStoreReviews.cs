namespace Platform;

/// <summary>Where a store collects what players think of the game.</summary>
public interface IStoreReviews
{
    /// <summary>Lets the store ask the player for stars. Ends when that is over, with how it went.</summary>
    Task<ReviewAnswer> Ask();
}

/// <summary>How the store's question for stars ended.</summary>
public enum ReviewAnswer
{
    Sent,
    Closed,
    Failed,
}
