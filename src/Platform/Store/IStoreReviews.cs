namespace Platform;

/// <summary>The ratings of the game in a store.</summary>
public interface IStoreReviews
{
    /// <summary>Lets the store ask the player for a rating, and returns how that ended.</summary>
    Task<ReviewAnswer> Ask();
}

/// <summary>How the store's request for a rating ended.</summary>
public enum ReviewAnswer
{
    Sent,
    Closed,
    Failed,
}
