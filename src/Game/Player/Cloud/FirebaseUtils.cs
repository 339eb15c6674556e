using Platform;

namespace FirebaseBackend;

/// <summary>Converts sign-in errors to the logic codes whose messages players see.</summary>
public static class FirebaseUtils
{
    public static int ToLogicCode(SignInException error) => LogicCode.LOGIN_GOOGLE_FAILED + (int)error.Status;

    public static int ToLogicCode(AuthException error) => LogicCode.BINDING_GOOGLE_FAILED + (int)error.Error;
}
