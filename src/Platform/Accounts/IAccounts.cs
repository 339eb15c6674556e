namespace Platform;

/// <summary>The cloud's account service. This device remembers who is signed in from one start to the next.</summary>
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

    /// <summary>Unlinks a provider's account from the signed-in user, who is a guest again without any.</summary>
    Task<CloudUser> Unlink(string providerId);

    /// <summary>Confirms who is signed in, which <see cref="Delete"/> requires some time after the sign-in.</summary>
    Task Reauthenticate(Credential credential);

    Task UpdateEmail(string email);

    /// <summary>
    /// Deletes the signed-in user and all their documents for good. Devices that still know the user cannot write them
    /// again.
    /// </summary>
    Task Delete();

    void SignOut();
}
