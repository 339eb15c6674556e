namespace Platform;

/// <summary>Asks the player which of a provider's accounts on this machine is theirs. No password is needed.</summary>
public interface IAccountChooser
{
    /// <summary>
    /// Answers one of the accounts, a new one with an empty token and the name the player gave it, or none when the
    /// player leaves.
    /// </summary>
    Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts);
}
