using Platform;

namespace FirebaseBackend;

/// <summary>Turns failures of signing in into codes that players can read about.</summary>
public static class FirebaseUtils
{
    public static int ToLogicCode(SignInException error) => LogicCode.LOGIN_GOOGLE_FAILED + (int)error.Status;

    public static int ToLogicCode(AuthException error) => LogicCode.BINDING_GOOGLE_FAILED + (int)error.Error;
}
