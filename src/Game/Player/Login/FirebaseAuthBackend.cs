using Platform;

namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>Who is signed in, and the ways to sign in.</summary>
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

    /// <summary>Who was signed in when that last changed.</summary>
    public CloudUser? User { get; private set; }

    public FirebaseGuestLogin GuestLogin { get; }

    public FirebaseGoogleLogin GoogleLogin { get; }

    public FirebaseAppleAndroidLogin AppleAndroidLogin { get; }

    /// <summary>The id of who is signed in, empty when nobody is.</summary>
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

    /// <summary>Deletes who is signed in for good. When their sign-in is long ago, they show first that it is them.</summary>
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
                var provider = IdentityProvider(Instance.CurrentUser!.Providers[0].ProviderId);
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

    private static IIdentityProvider IdentityProvider(string id) =>
        PlatformServices.Current.Google is { } google && google.ProviderId == id ? google : PlatformServices.Current.Apple;

    private void AuthStateChanged()
    {
        var now = Instance.CurrentUser;
        if (now?.UserId == User?.UserId)
        {
            return;
        }

        if (now is null)
        {
            Log.Info($"[FIREBASE AUTH] Signed out ID = {User?.UserId}");
        }

        User = now;
        if (now is not null)
        {
            Log.Info($"[FIREBASE AUTH] Signed in ID = {now.UserId}");
            PlatformServices.Current.Analytics.SetUserId(now.UserId);
        }
    }
}
