using Platform;

namespace Game.Tests.Player;

/// <summary>Chooses the account with this name, or a new one if there is none. Without a name it cancels.</summary>
internal sealed class ScriptedChooser(string? name, string email = "") : IAccountChooser
{
    public Task<ProviderAccount?> Choose(string providerId, IReadOnlyList<ProviderAccount> accounts) => Task.FromResult(
        name is null
            ? null
            : accounts.FirstOrDefault(account => account.Name == name) ?? new ProviderAccount("", name, email));
}
