using System.IO.Hashing;
using System.Text;
using System.Text.Json;
using Xunit;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("storage").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public async Task Writes_reach_the_disk_in_their_order_and_readers_wait_for_them()
    {
        using (var storage = new Storage(folder))
        {
            for (var i = 0; i < 20; i++)
            {
                _ = storage.Write("Player", Encoding.UTF8.GetBytes($"{i}"));
            }

            Assert.Equal("19", Read(storage, "player"));
            _ = storage.Write("player", "last"u8.ToArray());
        }

        using (var later = new Storage(folder))
        {
            Assert.Equal("last", Read(later, "PLAYER"));
            await later.Delete("player");
            Assert.Null(Read(later, "player"));
        }

        Assert.Empty(Directory.GetFiles(folder, "*.save*"));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../../up")]
    [InlineData("C:\\x*?")]
    [InlineData("con")]
    [InlineData("tên người chơi")]
    public async Task Any_name_stays_a_file_of_its_own_in_the_folder(string name)
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write(name, "x"u8.ToArray());
            await storage.Write("other", "y"u8.ToArray());
            Assert.Equal("x", Read(storage, name));
        }

        using var later = new Storage(folder);
        Assert.Equal("x", Read(later, name));
        Assert.Equal(2, Directory.GetFiles(folder, "*.save").Length);
    }

    // Files in the format of the first versions, as a killed game or a bad disk left them.
    [Theory]
    [InlineData("1", null, null, "1")]
    [InlineData("2", "1", "3 torn", "2")]
    [InlineData("2", "1", "3", "3")]
    [InlineData(null, "2", "3", "3")]
    [InlineData(null, "2", "3 torn", "2")]
    [InlineData("2 torn", "1", null, "1")]
    [InlineData("foreign", "1", null, "1")]
    [InlineData("", "1", null, "1")]
    [InlineData("2 torn", "1 torn", null, null)]
    [InlineData(null, null, null, null)]
    public void The_newest_whole_state_is_found_and_what_is_lost_is_told(
        string? present, string? previous, string? next, string? expected)
    {
        Put("x.save", present);
        Put("x.save.old", previous);
        Put("x.save.new", next);

        using var storage = new Storage(folder);
        Assert.Equal(expected, Read(storage, "x"));
        Assert.Equal(expected is null && present is not null, storage.IsSomethingLost);
    }

    [Theory]
    [InlineData("x.save")]
    [InlineData("x.save.old")]
    public async Task Damage_to_one_file_costs_nothing(string damaged)
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "2"u8.ToArray());
        }

        File.AppendAllText(Path.Combine(folder, damaged), "x");
        using var later = new Storage(folder);
        Assert.Equal("2", Read(later, "x"));
        Assert.False(later.IsSomethingLost);
    }

    [Fact]
    public async Task A_whole_file_under_a_wrong_name_is_no_save()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("gems", "1000"u8.ToArray());
        }

        File.Move(Path.Combine(folder, "gems.save"), Path.Combine(folder, "gold.save"));
        using var later = new Storage(folder);
        Assert.Null(Read(later, "gold"));
        Assert.Equal("1000", Read(later, "gems"));
    }

    [Fact]
    public async Task A_file_that_is_locked_is_not_damaged()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        using var later = new Storage(folder);
        using (new FileStream(Path.Combine(folder, "x.save"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.ThrowsAny<IOException>(() => Read(later, "x"));
        }

        Assert.Equal("1", Read(later, "x"));
    }

    [Fact]
    public async Task A_file_that_a_scanner_holds_for_a_moment_is_waited_for()
    {
        using var storage = new Storage(folder);
        storage.Flush();
        Task write;
        using (new FileStream(Path.Combine(folder, "journal"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            write = storage.Write("x", "1"u8.ToArray());

            // Short, as the storage gives up after a while, and a busy machine may wake this thread up late.
            Thread.Sleep(60);
        }

        await write;
        Assert.Equal("1", Read(storage, "x"));
    }

    // Cuts off the journal at many places, as a killed game leaves it, and damages a byte at each of them.
    [Fact]
    public async Task Files_that_were_written_together_are_all_new_or_all_old()
    {
        using var storage = new Storage(folder);
        for (var i = 1; i <= 4; i++)
        {
            await storage.Write(new Dictionary<string, byte[]?> { ["a"] = [(byte)i], [i % 2 == 0 ? "b" : "c"] = [(byte)i], ["d"] = null });
        }

        var journal = SafeFile.ReadAll(Path.Combine(folder, "journal"));
        for (var end = 0; end < journal.Length; end += 13)
        {
            Check(journal[..end]);
            var damaged = journal.ToArray();
            damaged[end] ^= 1;
            Check(damaged);
        }

        void Check(byte[] left)
        {
            var other = Directory.CreateTempSubdirectory("journal").FullName;
            File.WriteAllBytes(Path.Combine(other, "journal"), left);
            using (var later = new Storage(other))
            {
                int Value(string name) => later.Read(name, static content => content)?[0] ?? 0;
                var round = Value("a");
                Assert.Equal((round / 2 * 2, (round + 1) / 2 * 2 - 1), (Value("b"), round == 0 ? -1 : Value("c")));
                Assert.Equal(left.Length == journal.Length && round < 3, later.IsSomethingLost);
            }

            Directory.Delete(other, true);
        }
    }

    // Files in the format of the first versions, as a game left them that was killed while it wrote two files together.
    [Theory]
    [InlineData("old old", "a.group", "new")]
    [InlineData("old old", "a.group", "new", "b.group", "new")]
    [InlineData("new new", "a.group", "new", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", null, "a.old", "old", "a.group", "new", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", "new", "a.old", "old", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", "new", "b", "new", "group", "list")]
    public void Old_files_that_belong_together_are_all_new_or_all_old(string expected, params string?[] left)
    {
        Put("a.save", "old");
        Put("b.save", "old");
        for (var i = 0; i < left.Length; i += 2)
        {
            var file = left[i] == "group" ? "group" : left[i]!.Insert(1, ".save");
            File.Delete(Path.Combine(folder, file));
            Put(file, left[i + 1] == "list" ? """{"a":true,"b":true,"c":false}""" : left[i + 1]);
        }

        for (var i = 0; i < 2; i++)
        {
            using var later = new Storage(folder);
            Assert.Equal(expected, $"{Read(later, "a")} {Read(later, "b")}");
        }

        Assert.DoesNotContain(Directory.GetFiles(folder), file => file.EndsWith("group"));
    }

    // Players may get a folder from somebody else: its file names must not lead to anything but its own saves.
    [Theory]
    [InlineData("../theirs.save")]
    [InlineData("%2e%2e/theirs.save")]
    [InlineData("..\\theirs.save")]
    [InlineData("/full")]
    [InlineData("log.txt")]
    [InlineData("journal")]
    [InlineData("con.save")]
    public async Task A_folder_of_somebody_else_changes_nothing_but_its_own_saves(string foreign)
    {
        var theirs = Path.Combine(folder, "theirs.save");
        var own = Directory.CreateDirectory(Path.Combine(folder, "own")).FullName;
        foreign = foreign == "/full" ? theirs : foreign;
        foreach (byte[]? content in (byte[]?[])["bad"u8.ToArray(), null])
        {
            File.WriteAllText(theirs, "theirs");
            File.WriteAllText(Path.Combine(own, "log.txt"), "log");
            using (var journal = new Journal(Path.Combine(own, "journal")))
            {
                journal.Add(new Dictionary<string, byte[]?> { [foreign] = content, ["a.save"] = "a"u8.ToArray() });
            }

            // The format of the first versions: a list of the files, and beside each file its new content.
            var named = foreign.EndsWith(".save") ? foreign[..^".save".Length] : foreign;
            Put("own/group", JsonSerializer.Serialize(new Dictionary<string, bool> { [named] = content is not null, ["b"] = true }));
            Put("own/b.save.group", "b");
            Put("theirs.save.group", "bad");

            using (var storage = new Storage(own))
            {
                Assert.Equal("a b", $"{Read(storage, "a")} {Read(storage, "b")}");
                await storage.Write("a", "2"u8.ToArray());
            }

            Assert.Equal("theirs", File.ReadAllText(theirs));
            Assert.Equal(
                ["a.save", "a.save.old", "b.save", "b.save.old", "journal", "log.txt"],
                Directory.GetFileSystemEntries(own).Select(Path.GetFileName).Order(StringComparer.Ordinal));
            Assert.Equal("log", File.ReadAllText(Path.Combine(own, "log.txt")));
        }
    }

    [Fact]
    public async Task A_file_that_cannot_be_written_holds_up_no_other_and_loses_nothing()
    {
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "a.save"));
        for (var i = 1; i < 3; i++)
        {
            using var storage = new Storage(folder);
            await storage.Write(new Dictionary<string, byte[]?> { ["a"] = [(byte)i], ["b"] = [(byte)i] });
        }

        obstacle.Delete();
        using var later = new Storage(folder);
        Assert.Equal([2, 2], new[] { "a", "b" }.Select(name => (int)later.Read(name, static content => content)![0]));
        Assert.True(File.Exists(Path.Combine(folder, "a.save")));
    }

    [Fact]
    public async Task A_failed_write_is_told_and_leaves_the_present_state()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        File.Delete(Path.Combine(folder, "journal"));
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "journal"));
        using (var storage = new Storage(folder))
        {
            await Assert.ThrowsAnyAsync<Exception>(() => storage.Write("x", "2"u8.ToArray()));
            Assert.Equal("1", Read(storage, "x"));

            obstacle.Delete();
            await storage.Write("x", "3"u8.ToArray());
            Assert.Equal("3", Read(storage, "x"));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(9)]
    public async Task A_journal_that_somebody_takes_away_or_replaces_costs_nothing(int foreignChanges)
    {
        using var storage = new Storage(folder);
        await storage.Write("a", "1"u8.ToArray());
        await storage.Write("b", "1"u8.ToArray());
        var path = Path.Combine(folder, "journal");
        File.Delete(path);
        using (var foreign = new Journal(path))
        {
            for (var i = 0; i < foreignChanges; i++)
            {
                foreign.Add(new Dictionary<string, byte[]?> { ["a.save"] = "foreign"u8.ToArray() });
            }
        }

        await storage.Write("b", "2"u8.ToArray());

        using var later = new Storage(Killed());
        Assert.Equal("1 2 False", $"{Read(later, "a")} {Read(later, "b")} {later.IsSomethingLost}");
    }

    // A player may restore a backup, and a program that synchronises folders may put back old files.
    [Theory]
    [InlineData(false, false, 2, 2, 0)]
    [InlineData(true, false, 3, 2, 0)]
    [InlineData(true, true, 1, 1, 1)]
    public async Task Files_that_somebody_puts_back_mix_with_no_others(bool isKilled, bool isPutBackAgain, params int[] expected)
    {
        var own = Path.Combine(folder, "own");
        for (byte i = 1; i < 3; i++)
        {
            using (var storage = new Storage(own))
            {
                await storage.Write(new Dictionary<string, byte[]?> { ["gems"] = [i], ["gear"] = [i], ["gone"] = [i] });
            }

            Copy(own, Path.Combine(folder, $"{i}"));
        }

        using (var storage = new Storage(own))
        {
            Assert.Equal([2, 2, 2], Values(storage));
            await storage.Delete("gone");
            Copy(Path.Combine(folder, "1"), own);
            if (isKilled)
            {
                await storage.Write("gems", [3]);
                Copy(own, Path.Combine(folder, "killed"));
            }
        }

        if (isPutBackAgain)
        {
            Copy(Path.Combine(folder, "1"), Path.Combine(folder, "killed"));
        }

        using var later = new Storage(isKilled ? Path.Combine(folder, "killed") : own);
        Assert.Equal(expected, Values(later));

        static int[] Values(Storage storage) =>
            [.. new[] { "gems", "gear", "gone" }.Select(name => (int)(storage.Read(name, static content => content)?[0] ?? 0))];
    }

    // Players who move to another computer often start the game there before they copy their progress.
    [Fact]
    public async Task Progress_that_is_put_into_the_folder_of_a_new_game_mixes_with_nothing_and_is_kept()
    {
        var (old, own) = (Path.Combine(folder, "old"), Path.Combine(folder, "own"));
        using (var storage = new Storage(old))
        {
            await storage.Write(new Dictionary<string, byte[]?> { ["gems"] = "9"u8.ToArray(), ["gear"] = "9"u8.ToArray() });
        }

        using (var storage = new Storage(own))
        {
            Assert.Equal(" ", $"{Read(storage, "gems")} {Read(storage, "gear")}");
            await storage.Write("gems", "1"u8.ToArray());
            Copy(old, own);
        }

        using var later = new Storage(own);
        using var kept = new Storage(Path.Combine(own, "replaced"));
        Assert.Equal("1 , 9 9", $"{Read(later, "gems")} {Read(later, "gear")}, {Read(kept, "gems")} {Read(kept, "gear")}");
    }

    // Otherwise a program that synchronises folders would set the time again, and so on for ever.
    [Fact]
    public async Task A_file_that_only_got_another_time_is_not_written_again()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("same", [1]);
        }

        using (var storage = new Storage(folder))
        {
            storage.Read("same", static content => content);
            File.SetLastWriteTimeUtc(Path.Combine(folder, "same.save"), DateTime.UtcNow.AddHours(-1));
            await storage.Write("other", [1]);
            using var journal = new Journal(Path.Combine(folder, "journal"));
            Assert.Equal("other.save", Assert.Single(journal.Read(out _)).Name);
        }
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public async Task A_folder_that_somebody_takes_away_is_there_again_with_all_it_held(bool isMadeAnew, bool isKilled)
    {
        var own = Path.Combine(folder, "own");
        using (var storage = new Storage(own))
        {
            await storage.Write(new Dictionary<string, byte[]?> { ["read"] = [1], ["gone"] = [1], ["changed"] = [1] });
        }

        var left = Path.Combine(folder, "killed");
        using (var storage = new Storage(own))
        {
            storage.Read("read", static content => content);
            await storage.Delete("gone");
            await storage.Write("changed", [2]);
            Directory.Delete(own, recursive: true);
            if (isMadeAnew)
            {
                // Another part of the game may create the folder again, such as the cache of pictures.
                Directory.CreateDirectory(Path.Combine(own, "cache"));
            }

            if (isKilled)
            {
                await storage.Write("new", [3]);
                Directory.CreateDirectory(left);
                File.Copy(Path.Combine(own, "journal"), Path.Combine(left, "journal"));
            }
        }

        using var later = new Storage(isKilled ? left : own);
        Assert.Equal(
            [1, 0, 2, isKilled ? 3 : 0],
            new[] { "read", "gone", "changed", "new" }.Select(name => (int?)later.Read(name, static content => content)?[0] ?? 0));
    }

    [Fact]
    public async Task A_folder_that_cannot_be_used_reads_as_empty()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        using var storage = new Storage(Path.Combine(folder, "file", "below"));
        Assert.Null(Read(storage, "x"));
        await Assert.ThrowsAnyAsync<IOException>(() => storage.Write("x", [1]));
    }

    [Fact]
    public void A_killed_program_loses_nothing_that_it_was_told_is_safe()
    {
        var states = 0;
        for (var round = 0; round < 6; round++)
        {
            var safe = Writer.RunAndKill(folder, TimeSpan.FromMilliseconds(20 + (17 * round)));
            using var storage = new Storage(folder);
            var found = storage.Read("state", Writer.Check);
            Assert.True(int.Parse(found!) >= safe, $"{safe} was safe, but {found} was found.");
            states += safe;
        }

        Assert.True(states > 0);
        Assert.Empty(Directory.GetFiles(folder, "*.bad"));
    }

    // Keeps the times of the files, as backup programs do.
    private static void Copy(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
        {
            // Deleted first, as to overwrite it would wait for a game that has it open.
            File.Delete(Path.Combine(to, Path.GetFileName(file)));
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
    }

    /// <summary>
    /// Returns a folder as a game leaves it that is killed now: with a journal, but without the files.
    /// </summary>
    private string Killed()
    {
        var left = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName;
        File.Copy(Path.Combine(folder, "journal"), Path.Combine(left, "journal"));
        return left;
    }

    private static string? Read(Storage storage, string name) => storage.Read(name, Encoding.UTF8.GetString);

    // "3 torn" is the state 3 without its end. The checksum is that of the first versions.
    private void Put(string file, string? state)
    {
        var path = Path.Combine(folder, file);
        if (state is "foreign" or "")
        {
            File.WriteAllText(path, state);
        }
        else if (state is not null)
        {
            var content = Encoding.UTF8.GetBytes(state.Replace(" torn", ""));
            byte[] bytes = [.. content, .. Encoding.UTF8.GetBytes($"\n#{XxHash3.HashToUInt64(content):x16}")];
            File.WriteAllBytes(path, state.EndsWith("torn") ? bytes[..^3] : bytes);
        }
    }
}
