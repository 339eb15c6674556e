using FirebaseBackend;
using Foundation.Singletons;
using TimeManager;

namespace Authentication;

/// <summary>The player's profile.</summary>
public sealed class PlayerAuthService
{
    private readonly DateTime loginTime = TimeService.CurrentTime;

    public string GetPlayerId() => Singleton.Of<FirebaseService>().GetPlayerId();

    /// <summary>When the player last came in.</summary>
    public DateTime GetLoginTime() => loginTime;
}
