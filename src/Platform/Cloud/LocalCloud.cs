using System.Collections.Concurrent;
using System.Text;
using System.Text.Json;
using Engine;
using Microsoft.Data.Sqlite;

namespace Platform;

// DATABASE
//
// The file cloud.db in the cloud's folder is an SQLite database, with SQLite's own files cloud.db-wal and cloud.db-shm
// while it is open. cloud.db.broken is a damaged database that was replaced.
//
//   documents    the documents of ICloudStore, each with its collection and id. The content is JSON; see DocumentJson.
//                The id of a player's documents is that of the user.
//   users        the users of IAccounts. A deleted user stays as a row without name and email, so that devices on which
//                the user is still signed in cannot write documents again.
//   identities   the accounts with sign-in providers, such as google.com. The id is the token of the account. The user
//                is the one to whom the account is linked, or NULL.

/// <summary>Simulates the cloud with an SQLite database, which several instances of the game can share.</summary>
internal sealed class LocalCloud : ICloudStore, IDisposable
{
    // The error codes SQLITE_CORRUPT and SQLITE_NOTADB.
    private const int CorruptError = 11;
    private const int NotADatabaseError = 26;

    // Run on each connection. The tables are created if they do not exist.
    private const string SetupSql =
        """
        PRAGMA journal_mode = WAL;
        PRAGMA synchronous = NORMAL;
        CREATE TABLE IF NOT EXISTS documents (
            collection TEXT NOT NULL,
            id TEXT NOT NULL,
            content TEXT NOT NULL,
            PRIMARY KEY (collection, id));
        CREATE TABLE IF NOT EXISTS users (
            id TEXT NOT NULL PRIMARY KEY,
            name TEXT NOT NULL,
            email TEXT NOT NULL,
            deleted INTEGER NOT NULL DEFAULT 0);
        CREATE TABLE IF NOT EXISTS identities (
            provider TEXT NOT NULL,
            id TEXT NOT NULL,
            name TEXT NOT NULL,
            email TEXT NOT NULL,
            user TEXT,
            PRIMARY KEY (provider, id));
        """;

    private readonly string path;
    private readonly Faults faults;
    private readonly BlockingCollection<(long DueTime, Action Handle)> requests = [];
    private readonly ManualResetEventSlim closingEvent = new();
    private readonly Thread worker;
    private SqliteConnection? connection;

    public LocalCloud(string folder, Faults faults)
    {
        path = Path.Combine(folder, "cloud.db");
        this.faults = faults;
        worker = Guard.StartThread("Cloud", this, static cloud => cloud.HandleRequests());
    }

    public async Task<CloudSnapshot> Get(string collection, string id)
    {
        try
        {
            return await RunOnDatabase(writes: false, database => database
                .Read(
                    "SELECT content FROM documents WHERE collection = $collection AND id = $id",
                    static row => ParseDocument(row.GetString(0)),
                    ("$collection", collection), ("$id", id))
                .FirstOrDefault(CloudSnapshot.Absent));
        }
        catch (CloudException error)
        {
            return CloudSnapshot.Failed(error);
        }
    }

    public Task Set(string collection, string id, IReadOnlyDictionary<string, object?> document) =>
        SetAll(id, new Dictionary<string, byte[]?> { [collection] = DocumentJson.Write(document) });

    public Task Delete(string collection, string id) =>
        SetAll(id, new Dictionary<string, byte[]?> { [collection] = null });

    public async Task<bool> SetAll(string id, IReadOnlyDictionary<string, byte[]?> documents, WritePrecondition? precondition = null)
    {
        if (id.Length == 0 || documents.ContainsKey(""))
        {
            throw new CloudException("A document needs a collection and an id.");
        }

        return await RunOnDatabase(writes: true, database =>
        {
            using var transaction = database.BeginTransaction();
            if (precondition is not null && !IsPreconditionMet(database, id, precondition))
            {
                return false;
            }

            foreach (var (collection, document) in documents)
            {
                WriteDocument(database, collection, id, document is null ? null : Encoding.UTF8.GetString(document));
            }

            transaction.Commit();
            return true;
        });
    }

    /// <summary>Runs work on the thread of the database, after all earlier requests, and returns its result.</summary>
    /// <exception cref="CloudException">The work failed or could not be done.</exception>
    /// <exception cref="AuthException">Thrown by the work.</exception>
    public Task<T> RunOnDatabase<T>(bool writes, Func<SqliteConnection, T> work)
    {
        var completion = new TaskCompletionSource<T>(TaskCreationOptions.RunContinuationsAsynchronously);
        var failureReason = faults.TakeNextFailure(writes);
        try
        {
            requests.Add((Environment.TickCount64 + (long)faults.Delay.TotalMilliseconds, HandleRequest));
        }
        catch (InvalidOperationException error)
        {
            completion.SetException(new CloudException("The game is closing.", error));
        }

        return completion.Task;

        void HandleRequest()
        {
            if (failureReason is not null)
            {
                completion.SetException(new CloudException(failureReason));
                return;
            }

            try
            {
                completion.SetResult(RunOnConnection(work));
            }
            catch (Exception error)
            {
                if (error is SqliteException)
                {
                    Close();
                }

                completion.SetException(error is AuthException ? error : new CloudException(error.Message, error));
            }
        }
    }

    /// <summary>Completes the pending requests, then closes the database.</summary>
    public void Dispose()
    {
        requests.CompleteAdding();
        closingEvent.Set();
        if (!worker.Join(TimeSpan.FromSeconds(5)))
        {
            Log.Warning("The game was closed before all requests to the cloud were carried out.");
        }
    }

    private static CloudSnapshot ParseDocument(string content)
    {
        try
        {
            return CloudSnapshot.Found(DocumentJson.Read(content));
        }
        catch (Exception error) when (error is JsonException or FormatException or InvalidOperationException)
        {
            return CloudSnapshot.Unreadable;
        }
    }

    private static bool IsPreconditionMet(SqliteConnection database, string id, WritePrecondition precondition)
    {
        var documents = database.Read(
            "SELECT content FROM documents WHERE collection = $collection AND id = $id",
            static row => ParseDocument(row.GetString(0)).Document,
            ("$collection", precondition.Collection), ("$id", id));
        return documents is [var document] ? precondition.Values.Contains(document.GetValueOrDefault(precondition.Key) as string ?? "")
            : precondition.AllowsMissing ? true
            : throw new CloudException($"{precondition.Collection} no longer exists.");
    }

    private static void WriteDocument(SqliteConnection database, string collection, string id, string? content)
    {
        if (content is null)
        {
            database.Run(
                "DELETE FROM documents WHERE collection = $collection AND id = $id", ("$collection", collection), ("$id", id));
            return;
        }

        // Nothing is written for a deleted user, who may still be signed in on another device.
        if (database.Run(
            """
            INSERT OR REPLACE INTO documents (collection, id, content)
            SELECT $collection, $id, $content
            WHERE NOT EXISTS (SELECT 1 FROM users WHERE id = $id AND deleted)
            """,
            ("$collection", collection), ("$id", id), ("$content", content)) == 0)
        {
            throw new CloudException("The user was deleted.");
        }
    }

    private void HandleRequests()
    {
        foreach (var (dueTime, work) in requests.GetConsumingEnumerable())
        {
            if (dueTime - Environment.TickCount64 is > 0 and var delay)
            {
                closingEvent.Wait((int)Math.Min(delay, int.MaxValue));
            }

            Guard.Run(work, static work => work());
        }

        Close();
    }

    private T RunOnConnection<T>(Func<SqliteConnection, T> work)
    {
        if (!File.Exists(path))
        {
            // The file was deleted while it was open. Later changes would be lost, so a new one is created.
            Close();
        }

        try
        {
            return work(connection ??= Connect());
        }
        catch (SqliteException error) when (IsDamagedFile(error))
        {
            Close();
            ReplaceDamagedFile();
            return work(connection = Connect());
        }
    }

    private static bool IsDamagedFile(SqliteException error) => error.SqliteErrorCode is CorruptError or NotADatabaseError;

    private void ReplaceDamagedFile()
    {
        string result;
        try
        {
            // Another instance may already have replaced the damaged file by a new one, which is intact.
            using var check = Connect();
            result = check.Read("PRAGMA integrity_check(1)", static row => row.GetString(0))[0];
        }
        catch (SqliteException error) when (IsDamagedFile(error))
        {
            result = error.Message;
        }

        if (result != "ok")
        {
            // The devices fill the new database from their own copies. The damaged one is kept for analysis.
            Log.Error($"The cloud's database is damaged and is renamed to {path}.broken: {result}");
            File.Move(path, path + ".broken", overwrite: true);
            File.Delete(path + "-wal");
            File.Delete(path + "-shm");
        }
    }

    private SqliteConnection Connect()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var newConnection = new SqliteConnection(new SqliteConnectionStringBuilder
        {
            DataSource = path,
            DefaultTimeout = 5,
            Pooling = false,
        }.ToString());
        try
        {
            newConnection.Open();
            newConnection.Run(SetupSql);
            return newConnection;
        }
        catch
        {
            newConnection.Dispose();
            throw;
        }
    }

    private void Close()
    {
        connection?.Dispose();
        connection = null;
    }
}
