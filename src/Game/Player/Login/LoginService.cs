using Authentication;
using FirebaseBackend;

namespace Login;

/// <summary>Signs players in. Each begins as a guest, and can bind an account later.</summary>
public sealed class LoginService
{
    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    public Task<ResultCode> Login(int authMethod) => Login(authMethod, UtilityGame.CheckInternetConnection());

    public Task<ResultCode> Login(int authMethod, bool haveInternet) =>
        haveInternet ? OnOnlineLogin(authMethod) : Task.FromResult(OnOfflineLogin(authMethod));

    public ResultCode SignOut() => Firebase.SignOut();

    private static ResultCode OnOfflineLogin(int authMethod) => new ResultCode().WithLogicCode(
        authMethod is AuthMethod.LOGIN_AUTO or AuthMethod.LOGIN_GUEST
            ? LogicCode.SUCCESS
            : LogicCode.NEED_CONNECT_INTERNET);

    private static async Task<ResultCode> OnOnlineLogin(int authMethod)
    {
        switch (authMethod)
        {
            case AuthMethod.LOGIN_AUTO or AuthMethod.LOGIN_GOOGLE or AuthMethod.BINDING_GOOGLE:
                // The account can only be bound to a player who is signed in.
                await Firebase.LoginGuest();
                return await Firebase.LoginGoogle();
            case AuthMethod.LOGIN_APPLE or AuthMethod.BINDING_APPLE:
                return await Firebase.LoginApple(authMethod);
            case AuthMethod.LOGIN_GUEST:
                return await Firebase.LoginGuest();
            default:
                Log.Error($"Login {authMethod} is not implemented");
                return new ResultCode().WithLogicCode(LogicCode.FAILED);
        }
    }
}
