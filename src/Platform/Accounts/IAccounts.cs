namespace Platform;

/// <summary>The cloud's account service. The user stays signed in on this device when the game is closed.</summary>
/// <remarks>All asynchronous methods throw an <see cref="AuthException"/> if they are refused or fail.</remarks>
public interface IAccounts
{
    /// <summary>Raised when a user has signed in or out, but not when an account was linked or unlinked.</summary>
    event Action? StateChanged;

    /// <summary>The signed-in user, or null.</summary>
    CloudUser? CurrentUser { get; }

    /// <summary>
    /// Checks that the cloud can be reached, and updates <see cref="CurrentUser"/> from it. A user who was deleted on
    /// another device is signed out.
    /// </summary>
    Task Reload();

    /// <summary>Signs in as a new guest.</summary>
    Task<CloudUser> SignInAnonymously();

    /// <summary>Signs in as the user to whom a provider's account is linked, or else as a new user.</summary>
    Task<CloudUser> SignIn(Credential credential);

    /// <summary>Links a provider's account to the signed-in user.</summary>
    /// <exception cref="AccountLinkException">The account is linked to another user.</exception>
    Task<CloudUser> Link(Credential credential);

    /// <summary>
    /// Unlinks a provider's account from the signed-in user, who becomes a guest if it was the last one.
    /// </summary>
    Task<CloudUser> Unlink(string providerId);

    /// <summary>
    /// Confirms the identity of the signed-in user, which <see cref="Delete"/> requires if the sign-in was not recent.
    /// </summary>
    Task Reauthenticate(Credential credential);

    Task UpdateEmail(string email);

    /// <summary>
    /// Permanently deletes the signed-in user and all their documents. Other devices on which the user is still signed
    /// in cannot write the documents again.
    /// </summary>
    Task Delete();

    void SignOut();
}
