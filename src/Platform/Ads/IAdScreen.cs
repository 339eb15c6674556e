namespace Platform;

/// <summary>Shows the ads of the local ad network above everything else.</summary>
public interface IAdScreen
{
    /// <summary>Shows an ad. The task ends when the player can see it, and fails if it cannot be shown.</summary>
    Task Open(RunningAd ad);

    /// <summary>Closes the ad. The task ends when the game can be seen again.</summary>
    Task Close();
}
