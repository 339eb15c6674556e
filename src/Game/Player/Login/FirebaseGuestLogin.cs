namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>Signs in without any account.</summary>
public sealed class FirebaseGuestLogin(FirebaseAuthBackend backend)
{
    /// <summary>Signs in as a guest, unless a user is signed in already.</summary>
    public async Task<ResultCode> LoginGuest()
    {
        if (backend.Instance.CurrentUser is not null)
        {
            return new ResultCode();
        }

        try
        {
            await backend.Instance.SignInAnonymously();
            return new ResultCode();
        }
        catch (Exception error)
        {
            Log.Error("[FIREBASE AUTH] Sign In Guest", error);
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }
    }
}
