namespace Platform;

/// <summary>Why the cloud's account service refused a request.</summary>
public enum AuthError
{
    Failure = 1,
    InvalidCredential = 4,
    RequiresRecentLogin = 9,
    CredentialAlreadyInUse = 10,
    ProviderAlreadyLinked = 15,
    NoSuchProvider = 16,
    UserTokenExpired = 18,
    NetworkRequestFailed = 19,
    UserMismatch = 22,
    NoSignedInUser = 24,
}

/// <summary>The cloud's account service refused a request.</summary>
public class AuthException(AuthError error) : Exception($"Refused: {error}")
{
    public AuthError Error => error;
}

/// <summary>An account of a provider could not be linked, because it belongs to another user.</summary>
public sealed class AccountLinkException(Credential updatedCredential) : AuthException(AuthError.CredentialAlreadyInUse)
{
    /// <summary>The credential that signs in as that other user.</summary>
    public Credential UpdatedCredential => updatedCredential;
}
