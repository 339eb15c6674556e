using Platform;

namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>Keeps track of the signed-in user, and holds the ways to sign in.</summary>
public sealed class FirebaseAuthBackend
{
    public FirebaseAuthBackend(IAccounts instance)
    {
        Instance = instance;
        instance.StateChanged += AuthStateChanged;
        AuthStateChanged();
        GuestLogin = new FirebaseGuestLogin(this);
        GoogleLogin = new FirebaseGoogleLogin(this);
        AppleAndroidLogin = new FirebaseAppleAndroidLogin(this);
        Log.Info("[FIREBASE AUTH] Initialize done");
    }

    public IAccounts Instance { get; }

    /// <summary>The signed-in user, with the data from the moment of signing in; null if nobody is signed in.</summary>
    public CloudUser? User { get; private set; }

    public FirebaseGuestLogin GuestLogin { get; }

    public FirebaseGoogleLogin GoogleLogin { get; }

    public FirebaseAppleAndroidLogin AppleAndroidLogin { get; }

    /// <summary>The id of the signed-in user; empty if there is none.</summary>
    public string GetPlayerId() => Instance.CurrentUser?.UserId ?? "";

    public ResultCode SignOut()
    {
        try
        {
            Instance.SignOut();
            return new ResultCode();
        }
        catch (Exception error)
        {
            Log.Error($"SIGN OUT EXCEPTION: {error.Message}");
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }
    }

    /// <summary>
    /// Deletes the signed-in user permanently. If they signed in too long ago, they have to sign in again first.
    /// </summary>
    public async Task<ResultCode> DeleteUser()
    {
        try
        {
            try
            {
                await Instance.Delete();
            }
            catch (AuthException error) when (error.Error == AuthError.RequiresRecentLogin)
            {
                var provider = FindIdentityProvider(Instance.CurrentUser!.Providers[0].ProviderId);
                await Instance.Reauthenticate(new Credential(provider.ProviderId, (await provider.SignIn()).Token));
                await Instance.Delete();
            }
        }
        catch (AuthException error) when (error.Error == AuthError.NoSignedInUser)
        {
        }
        catch (AuthException error)
        {
            Log.Error($"[FIREBASE AUTH] Delete error={error.Error}");
            return new ResultCode().WithLogicCode(FirebaseUtils.ToLogicCode(error));
        }
        catch (SignInException error)
        {
            Log.Info($"[FIREBASE AUTH] Delete error={error.Status}");
            return new ResultCode().WithLogicCode(FirebaseUtils.ToLogicCode(error));
        }

        return new ResultCode();
    }

    private static IIdentityProvider FindIdentityProvider(string id) =>
        PlatformServices.Current.Google is { } google && google.ProviderId == id ? google : PlatformServices.Current.Apple;

    private void AuthStateChanged()
    {
        var newUser = Instance.CurrentUser;
        if (newUser?.UserId == User?.UserId)
        {
            return;
        }

        if (newUser is null)
        {
            Log.Info($"[FIREBASE AUTH] Signed out ID = {User?.UserId}");
        }

        User = newUser;
        if (newUser is not null)
        {
            Log.Info($"[FIREBASE AUTH] Signed in ID = {newUser.UserId}");
            PlatformServices.Current.Analytics.SetUserId(newUser.UserId);
        }
    }
}
