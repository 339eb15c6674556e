using Engine;
using FirebaseBackend;
using Foundation.Singletons;
using PlayerData;

namespace Authentication;

/// <summary>The player's profile.</summary>
public sealed class PlayerAuthService() : PlayerServiceBase<PlayerAuthCollection>(Saved.AuthCollection)
{
    /// <summary>False while the player has still to choose between the copies of this device and the cloud.</summary>
    public bool IsSelectedConflictData
    {
        get => Collection.IsSelectedConflictData;
        set
        {
            Collection.IsSelectedConflictData = value;
            SavePlayerCollection();
        }
    }

    public string GetPlayerId() => Collection.PlayerId;

    public string GetPlayerName() => Collection.PlayerName;

    public DateTime GetRegisterTime() => Collection.RegisterTime;

    /// <summary>When the player last came in.</summary>
    public DateTime GetLoginTime() => Collection.LoginTime;

    /// <summary>Whether the player has bound an account of this kind.</summary>
    public bool IsAccountConnected(AuthBinding method) => Singleton.Of<FirebaseService>().GetFirebaseUser() is { } user &&
        user.Providers.Any(provider => provider.ProviderId.Contains(method.ToString(), StringComparison.Ordinal));

    /// <summary>Whether the player is more than a guest. Only then are there copies in the cloud.</summary>
    public bool IsAccountConnectedToAnyProvider() =>
        Singleton.Of<FirebaseService>().GetFirebaseUser() is { IsAnonymous: false };

    public bool IsGetSupportGift() => Collection.IsGetSupportGift;

    public bool IsGetCommunityGift() => Collection.IsGetCommunityGift;

    public bool IsRename() => Collection.IsRename;

    /// <inheritdoc cref="PlayerAuthCollection.OnLogin"/>
    public void OnLogin()
    {
        Collection.OnLogin();
        SavePlayerCollection();
    }

    protected override PlayerAuthCollection CreatePlayerCollection()
    {
        Log.Error("PLAYER AUTHENTICATION NULL");
        return PlayerAuthHelper.CreateNewPlayerAuth();
    }
}
