using Platform;

namespace Game.Tests.Player;

/// <summary>A player who signs in with the account of a name, which is made if there is none; without one they leave.</summary>
internal sealed class ScriptedChooser(string? name, string email = "") : IAccountChooser
{
    public Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts) => Task.FromResult(
        name is null
            ? null
            : accounts.FirstOrDefault(account => account.Name == name) ?? new ProviderAccount("", name, email));
}
