using Platform;

namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>
/// Binds a Google account to the signed-in player. If it is bound to another player already, signs in as that player.
/// </summary>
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

    /// <summary>Lets the player choose a Google account. Returns null if they did not.</summary>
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

    /// <summary>Binds the account to the signed-in user. Returns null if that fails.</summary>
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

    /// <summary>Signs in as the player to whom the account belongs. Returns null if that fails.</summary>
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

    /// <summary>Unbinds the Google account. A player without another account is a guest again.</summary>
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

    // A failure is only logged: the player is signed in already, whether or not the email address can be stored.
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
