using Platform;
using ServerAdminDatabase;
using AuthBackend = FirebaseBackend.FirebaseAuthBackend.FirebaseAuthBackend;

namespace FirebaseBackend;

/// <summary>The entry point to the cloud: the signed-in user, their documents and the remote configuration.</summary>
public sealed class FirebaseService
{
    private AuthBackend? auth;
    private FirebaseRemoteConfig? remoteConfig;

    /// <summary>The remote configuration; null until <see cref="Initialize"/> has succeeded.</summary>
    public static FirebaseRemoteConfig? RemoteConfig => Singleton.Of<FirebaseService>().remoteConfig;

    /// <summary>
    /// Whether <see cref="Initialize"/> has succeeded. This is also true without internet, as Initialize does not ask
    /// the cloud then.
    /// </summary>
    public bool IsAvailable => remoteConfig is not null;

    /// <summary>Connects to the cloud. If that fails, the game starts as it does without internet.</summary>
    public async Task Initialize(bool haveInternet)
    {
        // Also needed without internet: this device remembers the signed-in user.
        auth = new AuthBackend(PlatformServices.Current.Accounts);
        var connectionError = haveInternet ? await FindConnectionError() : null;
        if (connectionError is not null)
        {
            Log.Error($"[FIREBASE CORE] Could not resolve all Firebase dependencies: {connectionError}");
            return;
        }

        if (haveInternet)
        {
            await ServerAdminTables.Publish();
        }

        remoteConfig = new FirebaseRemoteConfig();
        remoteConfig.Initialize().Forget();
        Log.Info("[FIREBASE CORE] Initialize done");
    }

    /// <summary>Returns a reference to a document. Nothing is sent until it is read, set or deleted.</summary>
    public CloudDocument GetDocument(string collectionName, string playerId) =>
        new(PlatformServices.Current.Cloud, collectionName, playerId);

    /// <inheritdoc cref="ICloudStore.SetAll"/>
    public Task<bool> SetDocuments(
        string playerId, IReadOnlyDictionary<string, byte[]?> documents, WritePrecondition? precondition = null) =>
        PlatformServices.Current.Cloud.SetAll(playerId, documents, precondition);

    /// <summary>The id of the signed-in user; empty if there is none.</summary>
    public string GetPlayerId() => auth?.GetPlayerId() ?? "";

    public string GetEmail() => GetFirebaseUser()?.Email ?? "";

    public CloudUser? GetFirebaseUser() => auth?.Instance.CurrentUser;

    public Task<ResultCode> LoginGuest() => GetBackend().GuestLogin.LoginGuest();

    public Task<ResultCode> LoginGoogle() => GetBackend().GoogleLogin.LoginGoogle();

    public Task<ResultCode> LoginApple(int authMethod) => GetBackend().AppleAndroidLogin.LoginApple(authMethod);

    public Task<ResultCode> UnbindingGoogleAccount() => GetBackend().GoogleLogin.UnbindingGoogleAccount();

    public ResultCode SignOut() => GetBackend().SignOut();

    /// <summary>
    /// Deletes the signed-in user with all their documents, and signs them out. Succeeds also if no user is signed in.
    /// </summary>
    public Task<ResultCode> DeleteUser() => GetBackend().DeleteUser();

    private static async Task<AuthError?> FindConnectionError()
    {
        try
        {
            await PlatformServices.Current.Accounts.Reload();
            return null;
        }
        catch (AuthException error)
        {
            return error.Error;
        }
    }

    private AuthBackend GetBackend() =>
        auth ?? throw new InvalidOperationException("The cloud has not been initialised.");
}
