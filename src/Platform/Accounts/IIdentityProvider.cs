namespace Platform;

/// <summary>A provider of accounts that players may already have.</summary>
public interface IIdentityProvider
{
    /// <summary>The name by which the cloud knows this provider.</summary>
    string ProviderId { get; }

    /// <summary>Has the player sign in with one of their accounts.</summary>
    /// <exception cref="SignInException">They did not.</exception>
    Task<ProviderAccount> SignIn();
}

/// <summary>An account of a provider. One without a token does not exist yet and is made when it is chosen.</summary>
public sealed record ProviderAccount(string Token, string Name, string Email)
{
    public override string ToString() => Name;
}

/// <summary>How a sign-in with a provider came to nothing.</summary>
public enum SignInStatus { Canceled = 2, NetworkError = 8 }

/// <summary>The player did not sign in with a provider.</summary>
public sealed class SignInException(SignInStatus status) : Exception($"No sign-in: {status}")
{
    public SignInStatus Status => status;
}
