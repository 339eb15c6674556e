namespace Platform;

/// <summary>Lets the player choose one of a provider's simulated accounts. No password is needed.</summary>
public interface IAccountChooser
{
    /// <summary>
    /// Returns one of the accounts, or a new one with an empty token and the name that the player gave it, or null if
    /// the player cancels.
    /// </summary>
    Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts);
}
