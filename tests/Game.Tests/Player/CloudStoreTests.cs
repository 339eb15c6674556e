using System.Diagnostics;
using Microsoft.Data.Sqlite;
using Platform;

namespace Game.Tests.Player;

public sealed class CloudStoreTests : IDisposable
{
    private const string FolderVariable = "BRAMBLEGUARD_KILLED_FOLDER";
    private readonly TempFolder folder = new();

    public void Dispose() => folder.Dispose();

    [Fact]
    public void All_types_of_values_are_read_as_they_were_written()
    {
        var writtenValues = new Dictionary<string, object?>
        {
            ["whole"] = long.MaxValue,
            ["double"] = 250.0,
            ["tiny"] = 5e-324,
            ["none"] = double.NaN,
            ["truth"] = true,
            ["time"] = new DateTime(2026, 2, 28, 23, 59, 59, DateTimeKind.Utc).AddTicks(1234567),
            ["text"] = "Rose \"🌹\" @ '); DROP TABLE documents; --",
            ["looks like a time"] = "@2026-02-28T23:59:59.0000000Z",
            ["empty"] = null,
            ["list"] = new List<object?> { 1L, 1.0, "1", new List<object?>() },
            ["map"] = new Dictionary<string, object?> { ["101"] = new Dictionary<string, object?> { ["level"] = 3L } },
        };
        using var device = new TestHost(folder);

        device.Wait(device.Platform.Cloud.Set("player_heroes", "'; --", writtenValues));
        var answer = device.Wait(device.Platform.Cloud.Get("player_heroes", "'; --"));

        Assert.Equal(CloudAnswer.Found, answer.Answer);
        Assert.Equivalent(writtenValues, answer.Document, strict: true);
        Assert.IsType<double>(answer.Document["double"]);
        Assert.Equal(DateTimeKind.Utc, Assert.IsType<DateTime>(answer.Document["time"]).Kind);
    }

    [Fact]
    public void Smaller_number_types_and_enums_are_stored_as_long_or_double()
    {
        using var device = new TestHost(folder);
        device.Wait(device.Platform.Cloud.Set("a", "b", new Dictionary<string, object?>
        {
            ["int"] = 7,
            ["float"] = 0.1f,
            ["enum"] = DayOfWeek.Friday,
            ["levels"] = new Dictionary<string, int> { ["attack"] = 12 },
        }));

        var document = device.Wait(device.Platform.Cloud.Get("a", "b")).Document;

        Assert.Equal(7L, document["int"]);
        Assert.Equal(0.1f, (float)Assert.IsType<double>(document["float"]));
        Assert.Equal(5L, document["enum"]);
        Assert.Equal(12L, Assert.IsType<Dictionary<string, object?>>(document["levels"])["attack"]);
    }

    [Fact]
    public void Half_a_surrogate_pair_is_written_as_a_replacement_character()
    {
        using var device = new TestHost(folder);

        device.Wait(device.Platform.Cloud.Set("a", "b", Map("name", "Rose 🌹"[..6])));

        Assert.Equal("Rose \uFFFD", device.Wait(device.Platform.Cloud.Get("a", "b")).Document["name"]);
    }

    [Fact]
    public void Reading_tells_a_missing_document_from_a_failed_request()
    {
        using var device = new TestHost(folder);
        var cloud = device.Platform.Cloud;

        Assert.Equal(CloudAnswer.Absent, device.Wait(cloud.Get("a", "b")).Answer);
        device.Wait(cloud.Set("a", "b", Map("first", 1L)));
        device.Wait(cloud.Set("a", "b", Map("second", 2L)));
        Assert.Equal(Map("second", 2L), device.Wait(cloud.Get("a", "b")).Document);

        device.Platform.Faults.FailReads = true;
        Assert.Equal(CloudAnswer.Failed, device.Wait(cloud.Get("a", "b")).Answer);
        Assert.Equal(CloudAnswer.Failed, device.Wait(cloud.Get("a", "none")).Answer);
        device.Platform.Faults.FailReads = false;

        device.Wait(cloud.Delete("a", "b"));
        device.Wait(cloud.Delete("a", "b"));
        Assert.Equal(CloudAnswer.Absent, device.Wait(cloud.Get("a", "b")).Answer);
    }

    [Fact]
    public void Failed_write_throws_and_keeps_the_old_document()
    {
        using var device = new TestHost(folder);
        var cloud = device.Platform.Cloud;
        device.Wait(cloud.Set("a", "b", Map("value", 1L)));

        device.Platform.Faults.RequestsBeforeFailure = 1;
        var firstWrite = cloud.Set("a", "c", Map("value", 2L));
        Assert.Throws<CloudException>(() => device.Wait(cloud.Set("a", "b", Map("value", 2L))));
        Assert.Throws<CloudException>(() => device.Wait(cloud.Delete("a", "b")));
        device.Wait(firstWrite);

        device.Platform.Faults.RequestsBeforeFailure = null;
        Assert.Equal(1L, device.Wait(cloud.Get("a", "b")).Document["value"]);
        Assert.Equal(2L, device.Wait(cloud.Get("a", "c")).Document["value"]);
        Assert.Throws<CloudException>(() => device.Wait(cloud.Set("a", "", Map("value", 3L))));
    }

    [Fact]
    public void Later_changes_of_the_map_do_not_affect_a_pending_write()
    {
        using var device = new TestHost(folder);
        var document = Map("gold", 5L);

        var pendingWrite = device.Platform.Cloud.Set("a", "b", document);
        document["gold"] = 6L;
        device.Wait(pendingWrite);

        Assert.Equal(5L, device.Wait(device.Platform.Cloud.Get("a", "b")).Document["gold"]);
    }

    [Fact]
    public void Code_that_awaits_a_request_resumes_on_the_games_thread()
    {
        using var device = new TestHost(folder);
        device.Platform.Faults.Delay = TimeSpan.FromMilliseconds(30);
        var threadId = 0;

        device.Wait(RequestDocument());

        Assert.Equal(Environment.CurrentManagedThreadId, threadId);

        async Task RequestDocument()
        {
            await device.Platform.Cloud.Get("a", "b");
            threadId = Environment.CurrentManagedThreadId;
        }
    }

    [Fact]
    public void Pending_writes_are_completed_when_the_game_ends()
    {
        using (var device = new TestHost(folder, "one"))
        {
            device.Platform.Faults.Delay = TimeSpan.FromMinutes(1);
            for (var i = 0; i < 40; i++)
            {
                _ = device.Platform.Cloud.Set("player_" + i, "me", Map("value", (long)i));
            }
        }

        using var other = new TestHost(folder, "two");
        Assert.Equal(39L, other.Wait(other.Platform.Cloud.Get("player_39", "me")).Document["value"]);
    }

    [Fact]
    public void Invalid_document_is_reported_as_unreadable()
    {
        using var device = new TestHost(folder);
        device.Wait(device.Platform.Cloud.Set("a", "b", Map("value", 1L)));
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "cloud", "cloud.db")};Pooling=False");
        file.Open();
        using var command = file.CreateCommand();
        command.CommandText = "UPDATE documents SET content = '{\"value\":'";
        command.ExecuteNonQuery();

        Assert.Equal(CloudAnswer.Unreadable, device.Wait(device.Platform.Cloud.Get("a", "b")).Answer);
    }

    [Fact]
    public void Corrupt_database_is_renamed_and_replaced()
    {
        Directory.CreateDirectory(Path.Combine(folder, "cloud"));
        File.WriteAllText(Path.Combine(folder, "cloud", "cloud.db"), new string('x', 5000));
        using var device = new TestHost(folder);

        device.Wait(device.Platform.Cloud.Set("a", "b", Map("value", 1L)));

        Assert.Equal(CloudAnswer.Found, device.Wait(device.Platform.Cloud.Get("a", "b")).Answer);
        Assert.True(File.Exists(Path.Combine(folder, "cloud", "cloud.db.broken")));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Damaged_database_is_replaced_unless_another_instance_has_replaced_it(bool isAlreadyReplaced)
    {
        var file = Path.Combine(folder, "cloud", "cloud.db");
        using (var earlierDevice = new TestHost(folder))
        {
            earlierDevice.Wait(earlierDevice.Platform.Cloud.Set("a", "b", Map("value", 1L)));
        }

        File.Copy(file, file + ".new");
        using var device = new TestHost(folder);
        var cloud = device.Platform.Cloud;
        Assert.Equal(CloudAnswer.Absent, device.Wait(cloud.Get("a", "none")).Answer);
        using (var stream = new FileStream(file, FileMode.Open, FileAccess.Write, FileShare.ReadWrite))
        {
            // The first page of the file stays intact. It lists the tables, so that the file still looks like a database.
            stream.Seek(4096, SeekOrigin.Begin);
            stream.Write(new byte[stream.Length - 4096]);
        }

        if (isAlreadyReplaced)
        {
            File.Move(file, file + ".broken");
            File.Move(file + ".new", file);
        }

        Assert.Equal(isAlreadyReplaced ? CloudAnswer.Found : CloudAnswer.Absent, device.Wait(cloud.Get("a", "b")).Answer);
        device.Wait(cloud.Set("a", "b", Map("value", 2L)));
        Assert.Equal(2L, device.Wait(cloud.Get("a", "b")).Document["value"]);
        Assert.True(File.Exists(file + ".broken"));
    }

    [Fact]
    public void Database_is_created_again_after_its_folder_was_moved()
    {
        using (var device = new TestHost(folder))
        {
            device.Wait(device.Platform.Cloud.Set("a", "b", Map("value", 1L)));
            Directory.Move(Path.Combine(folder, "cloud"), Path.Combine(folder, "moved"));
            device.Wait(device.Platform.Cloud.Set("a", "b", Map("value", 2L)));
        }

        using var restartedDevice = new TestHost(folder);
        Assert.Equal(2L, restartedDevice.Wait(restartedDevice.Platform.Cloud.Get("a", "b")).Document["value"]);
    }

    [Fact]
    public void Killed_process_leaves_complete_documents()
    {
        // Starts this test program a second time, with only the test below.
        var startInfo = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (var argument in (string[])["-method", $"*.{nameof(Writes_until_it_is_killed)}", "-explicit", "only"])
        {
            startInfo.ArgumentList.Add(argument);
        }

        startInfo.Environment[FolderVariable] = folder;
        using var writer = Process.Start(startInfo)!;
        using var device = new TestHost(folder, "witness");
        var cloud = device.Platform.Cloud;
        var stopwatch = Stopwatch.StartNew();
        while (device.Wait(cloud.Get("killed", "0")) is not { Answer: CloudAnswer.Found, Document: var seen }
            || (long)seen["round"]! < 3)
        {
            Assert.True(stopwatch.Elapsed.TotalSeconds < 60 && !writer.HasExited, "The other program does not write.");
            device.Wait(cloud.Set("witness", "0", Map("both", "write")));
        }

        writer.Kill();
        writer.WaitForExit();

        for (var i = 0; i < 10; i++)
        {
            var answer = device.Wait(cloud.Get("killed", i.ToString()));
            Assert.Equal(CloudAnswer.Found, answer.Answer);
            Assert.All((List<object?>)answer.Document["values"]!, value => Assert.Equal(answer.Document["round"], value));
        }

        device.Wait(cloud.Set("killed", "0", Map("round", 0L)));
        Assert.Equal(0L, device.Wait(cloud.Get("killed", "0")).Document["round"]);
    }

    [Fact(Explicit = true)]
    public void Writes_until_it_is_killed()
    {
        if (Environment.GetEnvironmentVariable(FolderVariable) is not { } shared)
        {
            return;
        }

        using var device = new TestHost(shared, "killed");
        for (var round = 1L; round < 100_000; round++)
        {
            device.Wait(Task.WhenAll(Enumerable.Range(0, 10).Select(i => device.Platform.Cloud.Set(
                "killed", i.ToString(), new Dictionary<string, object?>
                {
                    ["round"] = round,
                    ["values"] = Enumerable.Repeat(round, 5000).ToList(),
                }))));
        }
    }

    private static Dictionary<string, object?> Map(string key, object value) => new() { [key] = value };
}
