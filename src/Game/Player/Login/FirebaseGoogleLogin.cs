using Platform;

namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>Binds the player to a Google account, or signs in as the player to whom it belongs.</summary>
public sealed class FirebaseGoogleLogin(FirebaseAuthBackend backend)
{
    private static IIdentityProvider Google => PlatformServices.Current.Google;

    public async Task<ResultCode> LoginGoogle()
    {
        if (await SignInGoogle() is not { } account)
        {
            return new ResultCode().WithLogicCode(LogicCode.LOGIN_GOOGLE_FAILED);
        }

        var user = await BindingWithFirebase(account.Token) ?? await LoginWithFirebase(account.Token);
        if (user is null)
        {
            return new ResultCode().WithLogicCode(LogicCode.BINDING_GOOGLE_FAILED);
        }

        await UpdateEmail(account.Email);
        return new ResultCode();
    }

    /// <summary>Has the player choose an account; none when they did not.</summary>
    public async Task<ProviderAccount?> SignInGoogle()
    {
        try
        {
            return await Google.SignIn();
        }
        catch (SignInException error)
        {
            Log.Info($"[FIREBASE AUTH] Sign In Google error={FirebaseUtils.ToLogicCode(error)}");
            return null;
        }
    }

    /// <summary>Binds the account to who is signed in; none when that cannot be.</summary>
    public async Task<CloudUser?> BindingWithFirebase(string googleIdToken)
    {
        try
        {
            return await backend.Instance.Link(new Credential(Google.ProviderId, googleIdToken));
        }
        catch (AuthException error)
        {
            Log.Info($"[FIREBASE AUTH] Binding Google error={FirebaseUtils.ToLogicCode(error)}");
            return null;
        }
    }

    /// <summary>Signs in as the player to whom the account belongs; none when that cannot be.</summary>
    public async Task<CloudUser?> LoginWithFirebase(string googleIdToken)
    {
        try
        {
            return await backend.Instance.SignIn(new Credential(Google.ProviderId, googleIdToken));
        }
        catch (AuthException error)
        {
            Log.Error($"[FIREBASE AUTH] Login Google error={FirebaseUtils.ToLogicCode(error)}");
            return null;
        }
    }

    /// <summary>Takes the Google account off the player, who may be a guest again then.</summary>
    public async Task<ResultCode> UnbindingGoogleAccount()
    {
        try
        {
            await backend.Instance.Unlink(Google.ProviderId);
            return new ResultCode();
        }
        catch (AuthException error)
        {
            Log.Error($"[FIREBASE AUTH] Unbinding Google error={FirebaseUtils.ToLogicCode(error)}");
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }
    }

    // The player is signed in by now, so an address that cannot be stored is no reason to say otherwise.
    private async Task UpdateEmail(string email)
    {
        try
        {
            if (email.Length > 0)
            {
                await backend.Instance.UpdateEmail(email);
            }
        }
        catch (AuthException error)
        {
            Log.Error("[FIREBASE AUTH] Update email", error);
        }
    }
}
