namespace Platform;

/// <summary>A sign-in provider with which players may already have an account.</summary>
public interface IIdentityProvider
{
    /// <summary>The name by which the cloud knows this provider.</summary>
    string ProviderId { get; }

    /// <summary>Lets the player sign in with one of their accounts.</summary>
    /// <exception cref="SignInException">The player cancelled, or the provider could not be reached.</exception>
    Task<ProviderAccount> SignIn();
}

/// <summary>An account of a provider. An account without a token is new, and is created when it is chosen.</summary>
public sealed record ProviderAccount(string Token, string Name, string Email)
{
    public override string ToString() => Name;
}

/// <summary>Why a sign-in with a provider failed.</summary>
public enum SignInStatus { Canceled = 2, NetworkError = 8 }

/// <summary>The player did not sign in with a provider.</summary>
public sealed class SignInException(SignInStatus status) : Exception($"No sign-in: {status}")
{
    public SignInStatus Status => status;
}
