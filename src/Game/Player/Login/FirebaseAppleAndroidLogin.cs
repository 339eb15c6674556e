using Authentication;
using Platform;

namespace FirebaseBackend.FirebaseAuthBackend;

/// <summary>Signs in with an Apple account, or binds one to the player who is signed in.</summary>
public sealed class FirebaseAppleAndroidLogin(FirebaseAuthBackend backend)
{
    public async Task<ResultCode> LoginApple(int authMethod)
    {
        authMethod = (authMethod, backend.Instance.CurrentUser) switch
        {
            (AuthMethod.LOGIN_APPLE, { IsAnonymous: false }) => AuthMethod.BINDING_APPLE,
            (AuthMethod.BINDING_APPLE, null) => AuthMethod.LOGIN_APPLE,
            _ => authMethod,
        };
        try
        {
            var apple = PlatformServices.Current.Apple;
            var account = await apple.SignIn();
            var user = await BindingWithFirebase(authMethod, new Credential(apple.ProviderId, account.Token));
            return new ResultCode().WithLogicCode(user is null ? LogicCode.BINDING_APPLE_FAILED : LogicCode.SUCCESS);
        }
        catch (SignInException error)
        {
            Log.Info($"[FIREBASE AUTH] Sign In Apple: {error.Message}");
            return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }
        catch (AuthException error)
        {
            Log.Error($"[FIREBASE AUTH] {error.GetType().Name} error={error.Error}");
            return new ResultCode().WithLogicCode(FirebaseUtils.ToLogicCode(error));
        }
    }

    private async Task<CloudUser?> BindingWithFirebase(int authMethod, Credential credential)
    {
        switch (authMethod)
        {
            case AuthMethod.BINDING_APPLE:
                Log.Info("[FIREBASE AUTH] Binding with Firebase");
                return await backend.Instance.Link(credential);
            case AuthMethod.LOGIN_APPLE:
                Log.Info("[FIREBASE AUTH] Sign in with Firebase");
                return await backend.Instance.SignIn(credential);
            default:
                return null;
        }
    }
}
