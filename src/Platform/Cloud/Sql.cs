using Microsoft.Data.Sqlite;

namespace Platform;

/// <summary>Runs SQL statements. Values are always bound as parameters, never part of the text.</summary>
internal static class Sql
{
    /// <summary>Runs a statement, and returns how many rows it changed.</summary>
    public static int Run(this SqliteConnection connection, string sql, params (string Name, object? Value)[] values)
    {
        using var command = connection.CreateCommand(sql, values);
        return command.ExecuteNonQuery();
    }

    /// <summary>Runs a query, and returns all its rows.</summary>
    public static List<T> Read<T>(
        this SqliteConnection connection,
        string sql,
        Func<SqliteDataReader, T> read,
        params (string Name, object? Value)[] values)
    {
        using var command = connection.CreateCommand(sql, values);
        using var rows = command.ExecuteReader();
        var results = new List<T>();
        while (rows.Read())
        {
            results.Add(read(rows));
        }

        return results;
    }

    private static SqliteCommand CreateCommand(
        this SqliteConnection connection,
        string sql,
        (string Name, object? Value)[] values)
    {
        var command = connection.CreateCommand();
        command.CommandText = sql;
        foreach (var (name, value) in values)
        {
            command.Parameters.AddWithValue(name, value ?? DBNull.Value);
        }

        return command;
    }
}
