using Platform;

namespace FacebookBackend;

/// <summary>Reports the opening of the game to the social network, as soon as the connection to it is ready.</summary>
public sealed class FacebookService
{
    private static ISocialNetwork Network => PlatformServices.Current.SocialNetwork;

    public void Initialize()
    {
        if (Network.IsInitialized)
        {
            Network.ActivateApp();
        }
        else
        {
            Network.Initialize(InitCallback);
        }
    }

    private static void InitCallback()
    {
        if (Network.IsInitialized)
        {
            Network.ActivateApp();
        }
        else
        {
            Log.Error("[FACEBOOK INIT] Failed to Initialize the Facebook SDK");
        }
    }
}
