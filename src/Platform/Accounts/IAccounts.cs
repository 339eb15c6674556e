namespace Platform;

/// <summary>The users of the cloud. Who is signed in stays so on this device from one start to the next.</summary>
/// <remarks>All that is awaited here throws an <see cref="AuthException"/> when it is refused or not reached.</remarks>
public interface IAccounts
{
    /// <summary>Raised when somebody signed in or out, not when the user's own accounts change.</summary>
    event Action? StateChanged;

    /// <summary>Who is signed in, or nobody.</summary>
    CloudUser? CurrentUser { get; }

    /// <summary>
    /// Makes sure that the cloud is there and asks it for the user's present state; one who was deleted elsewhere is
    /// signed out.
    /// </summary>
    Task Reload();

    /// <summary>Signs in as a new guest.</summary>
    Task<CloudUser> SignInAnonymously();

    /// <summary>Signs in as the user to whom a provider's account belongs, a new one if it belongs to nobody.</summary>
    Task<CloudUser> SignIn(Credential credential);

    /// <summary>Binds a provider's account to the signed-in user.</summary>
    /// <exception cref="AccountLinkException">It belongs to another user.</exception>
    Task<CloudUser> Link(Credential credential);

    /// <summary>Takes a provider's account off the signed-in user; without any, the user is a guest again.</summary>
    Task<CloudUser> Unlink(string providerId);

    /// <summary>Proves once more who is there, which deleting asks for when the last proof is old.</summary>
    Task Reauthenticate(Credential credential);

    Task UpdateEmail(string email);

    /// <summary>Deletes the signed-in user with all documents for good, whichever devices still know them.</summary>
    Task Delete();

    void SignOut();
}
