/*
 * Keeps users and their provider accounts in database tables, and mirrors the signed-in user in
 * CurrentUser and the preferences. Database work is passed as a delegate to RunTransaction, which
 * commits it or reports a refusal as an AuthException. The resulting user then goes to
 * SaveLastUser, which updates the property and the preferences and tells listeners if the user id
 * has changed. Since that step follows the commit, a refused request leaves the signed-in user as
 * it was. Signing in, linking and reauthenticating also set lastSignInTime, which Delete checks.
 */
using System.Text.Json;
using Engine;
using Microsoft.Data.Sqlite;

namespace Platform;

/// <summary>
/// Stores the users in the local cloud's database, and the signed-in user also in the preferences of this device: the
/// key "account" has its <see cref="CloudUser"/> as JSON.
/// </summary>
internal sealed class LocalAccounts : IAccounts
{
    private const string LastUserKey = "account";
    private static readonly TimeSpan MaxSignInAge = TimeSpan.FromMinutes(5);

    private readonly LocalCloud cloud;
    private readonly Game game;
    /// <summary>
    /// Held in memory, so it is null after a restart even though the user is still signed in.
    /// Delete then treats the sign-in as too old.
    /// </summary>
    private DateTime? lastSignInTime;

    public LocalAccounts(LocalCloud cloud, Game game)
    {
        this.cloud = cloud;
        this.game = game;
        // Set directly and not through SaveLastUser, so restoring the user raises no StateChanged.
        CurrentUser = LoadLastUser();
    }

    public event Action? StateChanged;

    public CloudUser? CurrentUser { get; private set; }

    /// <summary>
    /// Inserts the user if the row is missing, then reads it back. A deleted user still has a row,
    /// so the insert is ignored, FindUser returns null, and saving that null signs the user out.
    /// </summary>
    public async Task Reload()
    {
        if (CurrentUser is not { } user)
        {
            // With nobody signed in there is nothing to update, but the empty transaction still
            // fails if the cloud cannot be reached.
            await RunTransaction(static _ => true);
            return;
        }

        var updatedUser = await RunTransaction(database =>
        {
            // If the cloud's folder was deleted, or not copied to a new machine, this device adds its user again.
            if (database.Run(
                "INSERT OR IGNORE INTO users (id, name, email) VALUES ($id, $name, $email)",
                ("$id", user.UserId), ("$name", user.DisplayName), ("$email", user.Email)) > 0)
            {
                // Runs only if the user row was just inserted. Identities that conflict with
                // existing rows are skipped, so an account that meanwhile belongs to someone else
                // keeps its owner.
                foreach (var account in user.Providers)
                {
                    database.Run(
                        """
                        INSERT OR IGNORE INTO identities (provider, id, name, email, user)
                        VALUES ($provider, $token, $name, $email, $id)
                        """,
                        ("$provider", account.ProviderId), ("$token", account.Token), ("$name", account.Name),
                        ("$email", account.Email), ("$id", user.UserId));
                }
            }

            return FindUser(database, user.UserId);
        });
        // The user may have signed out or changed during the await. The result is then dropped, as
        // saving it would bring the earlier user back.
        if (CurrentUser?.UserId == user.UserId)
        {
            SaveLastUser(updatedUser);
        }
    }

    public async Task<CloudUser> SignInAnonymously()
    {
        var user = await RunTransaction(static database => CreateUser(database, "", ""));
        lastSignInTime = game.Options.Now();
        SaveLastUser(user);
        return user;
    }

    /// <summary>
    /// The account must already exist in identities, or FindAccount throws. An account without an
    /// owner, or whose owner can no longer be found, gets a new user with the account's name and
    /// email.
    /// </summary>
    public async Task<CloudUser> SignIn(Credential credential)
    {
        var user = await RunTransaction(database =>
        {
            var account = FindAccount(database, credential);
            if (account.UserId is { } ownerId && FindUser(database, ownerId) is { } found)
            {
                return found;
            }

            var newUser = CreateUser(database, account.Name, account.Email);
            LinkAccount(database, credential, newUser.UserId);
            // Read again because the record from CreateUser has an empty provider list and would
            // still count as a guest.
            return FindUser(database, newUser.UserId)!;
        });
        lastSignInTime = game.Options.Now();
        SaveLastUser(user);
        return user;
    }

    public async Task<CloudUser> Link(Credential credential)
    {
        var user = RequireUser();
        var linkedUser = await RunTransaction(database =>
        {
            var ownerId = FindAccount(database, credential).UserId;
            // Allows one account per provider, and is checked before foreign ownership. A user who
            // has an account of this provider and tries a second one that belongs to somebody else
            // gets ProviderAlreadyLinked, not AccountLinkException.
            if (ownerId == user.UserId || user.Providers.Any(account => account.ProviderId == credential.ProviderId))
            {
                throw new AuthException(AuthError.ProviderAlreadyLinked);
            }

            if (ownerId is not null)
            {
                throw new AccountLinkException(credential);
            }

            LinkAccount(database, credential, user.UserId);
            // Throwing here also undoes the link above, because the transaction has not been
            // committed.
            return FindUser(database, user.UserId) ?? throw new AuthException(AuthError.UserTokenExpired);
        });
        lastSignInTime = game.Options.Now();
        SaveLastUser(linkedUser);
        return linkedUser;
    }

    public async Task<CloudUser> Unlink(string providerId)
    {
        var user = RequireUser();
        // Zero updated rows mean that the user has no account of this provider. The identity row
        // stays without an owner, so a later SignIn with it creates a new user.
        var unlinkedUser = await RunTransaction(database => database.Run(
            "UPDATE identities SET user = NULL WHERE provider = $provider AND user = $id",
            ("$provider", providerId), ("$id", user.UserId)) == 0
            ? throw new AuthException(AuthError.NoSuchProvider)
            : FindUser(database, user.UserId) ?? throw new AuthException(AuthError.UserTokenExpired));
        SaveLastUser(unlinkedUser);
        return unlinkedUser;
    }

    public async Task Reauthenticate(Credential credential)
    {
        var user = RequireUser();
        var ownerId = await RunTransaction(database => FindAccount(database, credential).UserId);
        if (ownerId != user.UserId)
        {
            throw new AuthException(AuthError.UserMismatch);
        }

        lastSignInTime = game.Options.Now();
    }

    public async Task UpdateEmail(string email)
    {
        var user = RequireUser();
        // If the user was deleted elsewhere, FindUser returns null and saving it signs the user
        // out.
        SaveLastUser(await RunTransaction(database =>
        {
            database.Run("UPDATE users SET email = $email WHERE id = $id", ("$email", email), ("$id", user.UserId));
            return FindUser(database, user.UserId);
        }));
    }

    public async Task Delete()
    {
        var user = RequireUser();
        // The comparison is negated because comparing with a null time gives false, which must
        // count as too old. A sign-in 4 minutes ago passes, while one exactly 5 minutes ago is
        // refused. Guests are exempt, having no account to reauthenticate with.
        if (!user.IsAnonymous && !(game.Options.Now() - lastSignInTime < MaxSignInAge))
        {
            throw new AuthException(AuthError.RequiresRecentLogin);
        }

        await RunTransaction(database =>
        {
            database.Run("UPDATE identities SET user = NULL WHERE user = $id", ("$id", user.UserId));
            database.Run("DELETE FROM documents WHERE id = $id", ("$id", user.UserId));
            // The row is kept and marked, not removed. Otherwise Reload on another device would
            // find the id missing and insert the user again.
            return database.Run(
                "UPDATE users SET name = '', email = '', deleted = 1 WHERE id = $id", ("$id", user.UserId));
        });
        SignOut();
    }

    public void SignOut() => SaveLastUser(null);

    private static CloudUser CreateUser(SqliteConnection database, string name, string email)
    {
        var user = new CloudUser(Guid.NewGuid().ToString("N"), name, email, []);
        database.Run(
            "INSERT INTO users (id, name, email) VALUES ($id, $name, $email)",
            ("$id", user.UserId), ("$name", name), ("$email", email));
        return user;
    }

    /// <summary>
    /// Returns null for an unknown or deleted id. The linked accounts come from a separate query,
    /// and an empty result makes the user a guest.
    /// </summary>
    private static CloudUser? FindUser(SqliteConnection database, string id)
    {
        var accounts = database.Read(
            "SELECT provider, id, name, email FROM identities WHERE user = $id ORDER BY provider",
            static row => new UserProvider(row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3)),
            ("$id", id));
        return database.Read(
            "SELECT name, email FROM users WHERE id = $id AND NOT deleted",
            row => new CloudUser(id, row.GetString(0), row.GetString(1), accounts),
            ("$id", id)).FirstOrDefault();
    }

    /// <summary>
    /// A null UserId means that the account exists but is linked to nobody. An unknown account
    /// throws InvalidCredential.
    /// </summary>
    private static (string Name, string Email, string? UserId) FindAccount(SqliteConnection database, Credential credential)
    {
        var accounts = database.Read(
            "SELECT name, email, user FROM identities WHERE provider = $provider AND id = $token",
            static row => (row.GetString(0), row.GetString(1), row.IsDBNull(2) ? null : row.GetString(2)),
            ("$provider", credential.ProviderId), ("$token", credential.Token));
        return accounts.Count > 0 ? accounts[0] : throw new AuthException(AuthError.InvalidCredential);
    }

    private static void LinkAccount(SqliteConnection database, Credential credential, string userId) => database.Run(
        "UPDATE identities SET user = $id WHERE provider = $provider AND id = $token",
        ("$id", userId), ("$provider", credential.ProviderId), ("$token", credential.Token));

    private CloudUser RequireUser() => CurrentUser ?? throw new AuthException(AuthError.NoSignedInUser);

    // Runs the work in a transaction, so that a crash in between leaves the accounts unchanged.
    private async Task<T> RunTransaction<T>(Func<SqliteConnection, T> work)
    {
        try
        {
            return await cloud.RunOnDatabase(writes: true, database =>
            {
                // If the work throws, Commit is skipped and disposing the transaction rolls it
                // back. The methods above rely on this when they throw an AuthException halfway,
                // which passes through the catch below unchanged.
                using var transaction = database.BeginTransaction();
                var result = work(database);
                transaction.Commit();
                return result;
            });
        }
        catch (CloudException)
        {
            throw new AuthException(AuthError.NetworkRequestFailed);
        }
    }

    private CloudUser? LoadLastUser()
    {
        try
        {
            return game.Preferences[LastUserKey] is { } text ? JsonSerializer.Deserialize<CloudUser>(text) : null;
        }
        catch (JsonException)
        {
            // Unreadable JSON counts as signed out, so that it does not stop the constructor.
            return null;
        }
    }

    private void SaveLastUser(CloudUser? user)
    {
        // Compared before CurrentUser is overwritten. Linking or a new email keeps the id and so
        // raises no event.
        var hasUserChanged = CurrentUser?.UserId != user?.UserId;
        CurrentUser = user;
        game.Preferences[LastUserKey] = user is null ? null : JsonSerializer.Serialize(user);
        if (hasUserChanged)
        {
            // Raised last, so that handlers already see the new CurrentUser and preferences.
            StateChanged?.Invoke();
        }
    }
}
