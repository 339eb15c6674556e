namespace Platform;

/// <summary>Where this machine's ads are played: above everything else.</summary>
public interface IAdScreen
{
    /// <summary>Shows an ad. Ends when the player sees it, and fails if it cannot be shown.</summary>
    Task Open(RunningAd ad);

    /// <summary>Takes it away. Ends when the game can be seen again.</summary>
    Task Close();
}
