using Platform;
using ServerAdminDatabase;
using AuthBackend = FirebaseBackend.FirebaseAuthBackend.FirebaseAuthBackend;

namespace FirebaseBackend;

/// <summary>The game's one way to the cloud: who plays, and where their documents are.</summary>
public sealed class FirebaseService
{
    private AuthBackend? auth;
    private FirebaseRemoteConfig? remoteConfig;

    /// <summary>The values that the makers change from afar; none before the cloud has been reached.</summary>
    public static FirebaseRemoteConfig? RemoteConfig => Singleton.Of<FirebaseService>().remoteConfig;

    /// <summary>Whether the cloud could be opened.</summary>
    public bool IsAvailable => remoteConfig is not null;

    /// <summary>Opens the cloud. Where that fails the game starts as it does without internet.</summary>
    public async Task Initialize(bool haveInternet)
    {
        // Who is signed in is known before the cloud has answered.
        auth = new AuthBackend(PlatformServices.Current.Accounts);
        var trouble = haveInternet ? await FindTrouble() : null;
        if (trouble is not null)
        {
            Log.Error($"[FIREBASE CORE] Could not resolve all Firebase dependencies: {trouble}");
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

    /// <summary>Names a document; nothing is sent before it is read, set or deleted.</summary>
    public CloudDocument GetDocument(string collectionName, string playerId) =>
        new(PlatformServices.Current.Cloud, collectionName, playerId);

    /// <inheritdoc cref="ICloudStore.SetAll"/>
    public Task<bool> SetDocuments(string playerId, IReadOnlyDictionary<string, byte[]?> documents, CloudMark? mark = null) =>
        PlatformServices.Current.Cloud.SetAll(playerId, documents, mark);

    /// <summary>The id of who is signed in, empty when nobody is.</summary>
    public string GetPlayerId() => auth?.GetPlayerId() ?? "";

    public string GetEmail() => GetFirebaseUser()?.Email ?? "";

    public CloudUser? GetFirebaseUser() => auth?.Instance.CurrentUser;

    public Task<ResultCode> LoginGuest() => Backend().GuestLogin.LoginGuest();

    public Task<ResultCode> LoginGoogle() => Backend().GoogleLogin.LoginGoogle();

    public Task<ResultCode> LoginApple(int authMethod) => Backend().AppleAndroidLogin.LoginApple(authMethod);

    public Task<ResultCode> UnbindingGoogleAccount() => Backend().GoogleLogin.UnbindingGoogleAccount();

    public ResultCode SignOut() => Backend().SignOut();

    /// <summary>Deletes who is signed in, with all documents, and signs them out. Nobody to delete is no failure.</summary>
    public Task<ResultCode> DeleteUser() => Backend().DeleteUser();

    private static async Task<AuthError?> FindTrouble()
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

    private AuthBackend Backend() =>
        auth ?? throw new InvalidOperationException("The cloud has not been initialised.");
}
