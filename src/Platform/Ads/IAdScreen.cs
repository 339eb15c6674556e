namespace Platform;

/// <summary>Shows the ads of the simulated ad network in front of the whole game.</summary>
public interface IAdScreen
{
    /// <summary>Shows an ad. The task ends when the ad is visible, and fails if it cannot be shown.</summary>
    Task Open(RunningAd ad);

    /// <summary>Closes the ad. The task ends when the game is visible again.</summary>
    Task Close();
}
