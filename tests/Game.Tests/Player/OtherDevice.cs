using Gacha;
using Microsoft.Data.Sqlite;

namespace Game.Tests.Player;

/// <summary>
/// Simulates another device of the same player by changing the cloud's database.
/// </summary>
internal sealed class OtherDevice(string cloudFolder, string player) : IDisposable
{
    private readonly SqliteConnection cloudDatabase = OpenDatabase(cloudFolder);

    /// <summary>The numbers of all items in the cloud, see <see cref="Progress"/>.</summary>
    public int[] ItemsInCloud => Progress.FindItems(Read<PlayerGachaCollection>("player_gacha"));

    /// <summary>Loads the progress from the cloud, adds an item to it, and uploads it with a new stamp.</summary>
    public void Play(int newItem)
    {
        var gacha = Read<PlayerGachaCollection>("player_gacha");
        gacha.UnknownChests.Add(Progress.MakeItem(newItem));
        var money = Read<PlayerMoneyCollection>("player_moneys");
        money.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, gacha.UnknownChests.Count));
        Write("player_gacha", SavedFields.Write(gacha, forDevice: false));
        Write("player_moneys", SavedFields.Write(money, forDevice: false));
        Execute("UPDATE documents SET content = json_set(content, '$.stamp', $value, '$.device_id', 'other') " +
            "WHERE collection = 'player_auth' AND id = $id",
            $"{newItem}");
    }

    /// <summary>Writes an unreadable document to the cloud, as if it came from this version of the game.</summary>
    public void WriteUnreadable(string collection, string version)
    {
        Execute("UPDATE documents SET content = json_set(content, '$.game_version', $value, '$.stamp', 'later') " +
            "WHERE collection = 'player_auth' AND id = $id",
            version);
        Write(collection, """{"moneys":"lots"}"""u8.ToArray());
    }

    /// <summary>Returns the raw content of the player's document in a collection.</summary>
    public string? FindContent(string collection)
    {
        using var command = cloudDatabase.CreateCommand();
        command.CommandText = "SELECT content FROM documents WHERE collection = $collection AND id = $id";
        command.Parameters.AddWithValue("$collection", collection);
        command.Parameters.AddWithValue("$id", player);
        return command.ExecuteScalar() as string;
    }

    public void Dispose() => cloudDatabase.Dispose();

    private static SqliteConnection OpenDatabase(string folder)
    {
        var connection = new SqliteConnection($"Data Source={Path.Combine(folder, "cloud.db")};Pooling=False");
        connection.Open();
        return connection;
    }

    private T Read<T>(string collection)
        where T : ISaved, new() =>
        FindContent(collection) is { } content ? SavedFields.Read<T>(Platform.DocumentJson.Read(content)) : new T();

    private void Write(string collection, byte[] content) => Execute(
        $"INSERT OR REPLACE INTO documents (collection, id, content) VALUES ('{collection}', $id, $value)",
        System.Text.Encoding.UTF8.GetString(content));

    private void Execute(string sql, string value)
    {
        using var command = cloudDatabase.CreateCommand();
        command.CommandText = sql;
        command.Parameters.AddWithValue("$value", value);
        command.Parameters.AddWithValue("$id", player);
        command.ExecuteNonQuery();
    }
}
