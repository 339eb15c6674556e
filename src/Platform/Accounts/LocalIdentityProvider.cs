/*
 * Lets the player pick an account from the identities table through the AccountChooser, and
 * returns it with a token that LocalAccounts can look up. A choice without a token is matched by
 * name against the list read earlier, and CreateAccount inserts it if nothing matches.
 */
namespace Platform;

/// <summary>A sign-in provider whose accounts are kept in the database of the local cloud.</summary>
internal sealed class LocalIdentityProvider(string providerId, LocalCloud cloud, PlatformServices services)
    : IIdentityProvider
{
    public string ProviderId => providerId;

    public async Task<ProviderAccount> SignIn()
    {
        try
        {
            var accounts = await cloud.RunOnDatabase(writes: false, database => database.Read(
                "SELECT id, name, email FROM identities WHERE provider = $provider ORDER BY name, id",
                static row => new ProviderAccount(row.GetString(0), row.GetString(1), row.GetString(2)),
                ("$provider", providerId)));
            // Runs after the database call has finished, so the database is not occupied while the
            // player decides. Without a chooser the sign-in counts as cancelled.
            var chosenAccount = services.AccountChooser is { } chooser ? await chooser.Choose(providerId, accounts) : null;
            if (chosenAccount is null)
            {
                throw new SignInException(SignInStatus.Canceled);
            }

            // If the player typed the name of an existing account, that account is used.
            return chosenAccount.Token.Length > 0
                ? chosenAccount
                : accounts.FirstOrDefault(account =>
                    account.Name.Equals(chosenAccount.Name, StringComparison.InvariantCultureIgnoreCase)) ??
                    await CreateAccount(chosenAccount);
        }
        catch (CloudException)
        {
            throw new SignInException(SignInStatus.NetworkError);
        }
    }

    private async Task<ProviderAccount> CreateAccount(ProviderAccount account)
    {
        // The new token becomes the row's id, by which FindAccount finds it later. No user is set,
        // as linking is left to IAccounts.
        var newAccount = account with { Token = Guid.NewGuid().ToString("N") };
        await cloud.RunOnDatabase(writes: true, database => database.Run(
            "INSERT INTO identities (provider, id, name, email) VALUES ($provider, $id, $name, $email)",
            ("$provider", providerId), ("$id", newAccount.Token), ("$name", newAccount.Name), ("$email", newAccount.Email)));
        return newAccount;
    }
}
