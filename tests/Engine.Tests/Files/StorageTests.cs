using System.IO.Hashing;
using System.Text;
using Xunit;

namespace Engine.Tests;

public sealed class StorageTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("storage").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public async Task Writes_keep_their_order_and_reads_wait_for_them()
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

        using (var reopened = new Storage(folder))
        {
            Assert.Equal("last", Read(reopened, "PLAYER"));
            await reopened.Delete("player");
            Assert.Null(Read(reopened, "player"));
        }

        Assert.Empty(Directory.GetFiles(folder, "*.save*"));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../../up")]
    [InlineData("C:\\x*?")]
    [InlineData("con")]
    [InlineData("tên người chơi")]
    public async Task Each_name_gets_a_file_of_its_own_inside_the_folder(string name)
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write(name, "x"u8.ToArray());
            await storage.Write("other", "y"u8.ToArray());
            Assert.Equal("x", Read(storage, name));
        }

        using var reopened = new Storage(folder);
        Assert.Equal("x", Read(reopened, name));
        Assert.Equal(2, Directory.GetFiles(folder, "*.save").Length);
    }

    // The files have the format of the first versions, and the content that a killed game or a bad disk left in them.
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
    public void The_newest_intact_copy_is_read_and_the_loss_of_all_copies_is_reported(
        string? file, string? oldFile, string? newFile, string? expected)
    {
        WriteLegacyFile("x.save", file);
        WriteLegacyFile("x.save.old", oldFile);
        WriteLegacyFile("x.save.new", newFile);

        using var storage = new Storage(folder);
        Assert.Equal(expected, Read(storage, "x"));
        Assert.Equal(expected is null && file is not null, storage.HasLostData);
    }

    [Theory]
    [InlineData("x.save")]
    [InlineData("x.save.old")]
    public async Task Damage_to_one_of_the_two_copies_loses_nothing(string damagedFile)
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "2"u8.ToArray());
        }

        File.AppendAllText(Path.Combine(folder, damagedFile), "x");
        using var reopened = new Storage(folder);
        Assert.Equal("2", Read(reopened, "x"));
        Assert.False(reopened.HasLostData);
    }

    [Fact]
    public async Task A_renamed_file_is_not_accepted()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("gems", "1000"u8.ToArray());
        }

        File.Move(Path.Combine(folder, "gems.save"), Path.Combine(folder, "gold.save"));
        using var reopened = new Storage(folder);
        Assert.Null(Read(reopened, "gold"));
        Assert.Equal("1000", Read(reopened, "gems"));
    }

    [Fact]
    public async Task A_locked_file_does_not_count_as_damaged()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        using var reopened = new Storage(folder);
        using (new FileStream(Path.Combine(folder, "x.save"), FileMode.Open, FileAccess.ReadWrite, FileShare.None))
        {
            Assert.ThrowsAny<IOException>(() => Read(reopened, "x"));
        }

        Assert.Equal("1", Read(reopened, "x"));
    }

    [Fact]
    public async Task A_write_waits_while_another_program_locks_the_file_for_a_moment()
    {
        using var storage = new Storage(folder);
        storage.Flush();
        Task write;
        using (new FileStream(Path.Combine(folder, "journal"), FileMode.Create, FileAccess.ReadWrite, FileShare.None))
        {
            write = storage.Write("x", "1"u8.ToArray());

            // This is short, because the storage gives up after 0.4 s, and a busy machine may wake this thread up late.
            Thread.Sleep(60);
        }

        await write;
        Assert.Equal("1", Read(storage, "x"));
    }

    // Cuts off the journal at many offsets, as a killed game leaves it, and damages a byte at each of them.
    [Fact]
    public async Task A_torn_or_damaged_journal_never_splits_files_that_were_written_together()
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
            var damagedJournal = journal.ToArray();
            damagedJournal[end] ^= 1;
            Check(damagedJournal);
        }

        void Check(byte[] journalLeft)
        {
            var otherFolder = Directory.CreateTempSubdirectory("journal").FullName;
            File.WriteAllBytes(Path.Combine(otherFolder, "journal"), journalLeft);
            using (var reopened = new Storage(otherFolder))
            {
                int ReadValue(string name) => reopened.Read(name, static content => content)?[0] ?? 0;
                var lastRound = ReadValue("a");
                Assert.Equal((lastRound / 2 * 2, (lastRound + 1) / 2 * 2 - 1), (ReadValue("b"), lastRound == 0 ? -1 : ReadValue("c")));
                Assert.Equal(journalLeft.Length == journal.Length && lastRound < 3, reopened.HasLostData);
            }

            Directory.Delete(otherFolder, true);
        }
    }

    // Players may download a folder with another player's progress. File names in its journal must not lead to other
    // files.
    [Theory]
    [InlineData("../outside.save")]
    [InlineData("%2e%2e/outside.save")]
    [InlineData("..\\outside.save")]
    [InlineData("absolute path")]
    [InlineData("log.txt")]
    [InlineData("journal")]
    [InlineData("con.save")]
    public async Task A_crafted_journal_can_only_change_saves_in_its_own_folder(string craftedName)
    {
        var outsideFile = Path.Combine(folder, "outside.save");
        var storageFolder = Directory.CreateDirectory(Path.Combine(folder, "own")).FullName;
        craftedName = craftedName == "absolute path" ? outsideFile : craftedName;
        foreach (byte[]? content in (byte[]?[])["bad"u8.ToArray(), null])
        {
            File.WriteAllText(outsideFile, "outside");
            File.WriteAllText(Path.Combine(storageFolder, "log.txt"), "log");
            using (var journal = new Journal(Path.Combine(storageFolder, "journal")))
            {
                journal.Add(new Dictionary<string, byte[]?> { [craftedName] = content, ["a.save"] = "a"u8.ToArray() });
            }

            using (var storage = new Storage(storageFolder))
            {
                Assert.Equal("a", Read(storage, "a"));
                await storage.Write("a", "2"u8.ToArray());
            }

            Assert.Equal("outside", File.ReadAllText(outsideFile));
            Assert.Equal(
                ["a.save", "a.save.old", "journal", "log.txt"],
                Directory.GetFileSystemEntries(storageFolder).Select(Path.GetFileName).Order(StringComparer.Ordinal));
            Assert.Equal("log", File.ReadAllText(Path.Combine(storageFolder, "log.txt")));
        }
    }

    [Fact]
    public async Task A_file_that_cannot_be_written_stays_in_the_journal_and_delays_no_other()
    {
        var folderInPlaceOfFile = Directory.CreateDirectory(Path.Combine(folder, "a.save"));
        for (var i = 1; i < 3; i++)
        {
            using var storage = new Storage(folder);
            await storage.Write(new Dictionary<string, byte[]?> { ["a"] = [(byte)i], ["b"] = [(byte)i] });
        }

        folderInPlaceOfFile.Delete();
        using var reopened = new Storage(folder);
        Assert.Equal([2, 2], new[] { "a", "b" }.Select(name => (int)reopened.Read(name, static content => content)![0]));
        Assert.True(File.Exists(Path.Combine(folder, "a.save")));
    }

    [Fact]
    public async Task A_failed_write_is_reported_and_keeps_the_old_content()
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write("x", "1"u8.ToArray());
        }

        File.Delete(Path.Combine(folder, "journal"));
        var folderInPlaceOfJournal = Directory.CreateDirectory(Path.Combine(folder, "journal"));
        using (var storage = new Storage(folder))
        {
            await Assert.ThrowsAnyAsync<Exception>(() => storage.Write("x", "2"u8.ToArray()));
            Assert.Equal("1", Read(storage, "x"));

            folderInPlaceOfJournal.Delete();
            await storage.Write("x", "3"u8.ToArray());
            Assert.Equal("3", Read(storage, "x"));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(9)]
    public async Task A_journal_that_another_program_deletes_or_replaces_loses_nothing(int foreignRecordCount)
    {
        using var storage = new Storage(folder);
        await storage.Write("a", "1"u8.ToArray());
        await storage.Write("b", "1"u8.ToArray());
        var journalPath = Path.Combine(folder, "journal");
        File.Delete(journalPath);
        using (var foreign = new Journal(journalPath))
        {
            for (var i = 0; i < foreignRecordCount; i++)
            {
                foreign.Add(new Dictionary<string, byte[]?> { ["a.save"] = "foreign"u8.ToArray() });
            }
        }

        await storage.Write("b", "2"u8.ToArray());

        using var reopened = new Storage(CopyJournalAsKilled());
        Assert.Equal("1 2 False", $"{Read(reopened, "a")} {Read(reopened, "b")} {reopened.HasLostData}");
    }

    [Fact]
    public async Task Writes_after_an_empty_one_are_still_read_from_the_journal()
    {
        using var storage = new Storage(folder);
        await storage.Write(new Dictionary<string, byte[]?>());
        await storage.Write("a", "1"u8.ToArray());
        using var reopened = new Storage(CopyJournalAsKilled());
        Assert.Equal("1", Read(reopened, "a"));
        Assert.False(reopened.HasLostData);
    }

    // A player may restore a backup, and a program that synchronises folders may put back old files.
    [Theory]
    [InlineData(false, false, 2, 2, 0)]
    [InlineData(true, false, 3, 2, 0)]
    [InlineData(true, true, 1, 1, 1)]
    public async Task Restored_old_files_never_mix_with_new_ones(bool isKilled, bool isRestoredAgain, params int[] expected)
    {
        var storageFolder = Path.Combine(folder, "own");
        for (byte i = 1; i < 3; i++)
        {
            using (var storage = new Storage(storageFolder))
            {
                await storage.Write(new Dictionary<string, byte[]?> { ["gems"] = [i], ["gear"] = [i], ["gone"] = [i] });
            }

            CopyFolder(storageFolder, Path.Combine(folder, $"{i}"));
        }

        using (var storage = new Storage(storageFolder))
        {
            Assert.Equal([2, 2, 2], ReadValues(storage));
            await storage.Delete("gone");
            CopyFolder(Path.Combine(folder, "1"), storageFolder);
            if (isKilled)
            {
                await storage.Write("gems", [3]);
                CopyFolder(storageFolder, Path.Combine(folder, "killed"));
            }
        }

        if (isRestoredAgain)
        {
            CopyFolder(Path.Combine(folder, "1"), Path.Combine(folder, "killed"));
        }

        using var reopened = new Storage(isKilled ? Path.Combine(folder, "killed") : storageFolder);
        Assert.Equal(expected, ReadValues(reopened));

        static int[] ReadValues(Storage storage) =>
            [.. new[] { "gems", "gear", "gone" }.Select(name => (int)(storage.Read(name, static content => content)?[0] ?? 0))];
    }

    // Players who move to another computer often start the game there before they copy their progress.
    [Fact]
    public async Task Saves_copied_into_the_folder_of_an_open_game_are_kept_separately()
    {
        var (oldFolder, storageFolder) = (Path.Combine(folder, "old"), Path.Combine(folder, "own"));
        using (var storage = new Storage(oldFolder))
        {
            await storage.Write(new Dictionary<string, byte[]?> { ["gems"] = "9"u8.ToArray(), ["gear"] = "9"u8.ToArray() });
        }

        using (var storage = new Storage(storageFolder))
        {
            Assert.Equal(" ", $"{Read(storage, "gems")} {Read(storage, "gear")}");
            await storage.Write("gems", "1"u8.ToArray());
            CopyFolder(oldFolder, storageFolder);
        }

        using var reopened = new Storage(storageFolder);
        using var replacedFiles = new Storage(Path.Combine(storageFolder, "replaced"));
        Assert.Equal("1 ", $"{Read(reopened, "gems")} {Read(reopened, "gear")}");
        Assert.Equal("9 9", $"{Read(replacedFiles, "gems")} {Read(replacedFiles, "gear")}");
    }

    // A program that synchronises folders may set the time of a file. It would do so again after each write, forever.
    [Fact]
    public async Task A_file_of_which_only_the_time_has_changed_is_not_written_again()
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
    public async Task A_deleted_folder_is_restored_with_all_its_files(bool isCreatedAgain, bool isKilled)
    {
        var storageFolder = Path.Combine(folder, "own");
        using (var storage = new Storage(storageFolder))
        {
            await storage.Write(new Dictionary<string, byte[]?> { ["read"] = [1], ["gone"] = [1], ["changed"] = [1] });
        }

        var killedFolder = Path.Combine(folder, "killed");
        using (var storage = new Storage(storageFolder))
        {
            storage.Read("read", static content => content);
            await storage.Delete("gone");
            await storage.Write("changed", [2]);
            Directory.Delete(storageFolder, recursive: true);
            if (isCreatedAgain)
            {
                // Another part of the game may create the folder again, such as the cache of pictures.
                Directory.CreateDirectory(Path.Combine(storageFolder, "cache"));
            }

            if (isKilled)
            {
                await storage.Write("new", [3]);
                Directory.CreateDirectory(killedFolder);
                File.Copy(Path.Combine(storageFolder, "journal"), Path.Combine(killedFolder, "journal"));
            }
        }

        using var reopened = new Storage(isKilled ? killedFolder : storageFolder);
        Assert.Equal(
            [1, 0, 2, isKilled ? 3 : 0],
            new[] { "read", "gone", "changed", "new" }.Select(name => (int?)reopened.Read(name, static content => content)?[0] ?? 0));
    }

    [Fact]
    public async Task A_folder_that_cannot_be_created_reads_as_empty()
    {
        File.WriteAllText(Path.Combine(folder, "file"), "");
        using var storage = new Storage(Path.Combine(folder, "file", "below"));
        Assert.Null(Read(storage, "x"));
        await Assert.ThrowsAnyAsync<IOException>(() => storage.Write("x", [1]));
    }

    [Fact]
    public void A_killed_program_loses_no_write_that_was_reported_as_safe()
    {
        var safeWriteCount = 0;
        for (var round = 0; round < 6; round++)
        {
            var lastSafeWrite = WriterProcess.RunAndKill(folder, TimeSpan.FromMilliseconds(20 + (17 * round)));
            using var storage = new Storage(folder);
            var lastFoundWrite = storage.Read("counter", WriterProcess.ParseNumber);
            Assert.True(int.Parse(lastFoundWrite!) >= lastSafeWrite, $"{lastSafeWrite} was safe, but {lastFoundWrite} was found.");
            safeWriteCount += lastSafeWrite;
        }

        Assert.True(safeWriteCount > 0);
        Assert.Empty(Directory.GetFiles(folder, "*.bad"));
    }

    // Keeps the times of the files, as backup programs do.
    private static void CopyFolder(string from, string to)
    {
        Directory.CreateDirectory(to);
        foreach (var file in Directory.GetFiles(from))
        {
            // Deleted first, because a file that a game has open cannot always be overwritten.
            File.Delete(Path.Combine(to, Path.GetFileName(file)));
            File.Copy(file, Path.Combine(to, Path.GetFileName(file)));
        }
    }

    /// <summary>
    /// Returns a folder as a new game leaves it that is killed now: with a journal, but without the files.
    /// </summary>
    private string CopyJournalAsKilled()
    {
        var killedFolder = Directory.CreateDirectory(Path.Combine(folder, "killed")).FullName;
        File.Copy(Path.Combine(folder, "journal"), Path.Combine(killedFolder, "journal"));
        return killedFolder;
    }

    private static string? Read(Storage storage, string name) => storage.Read(name, Encoding.UTF8.GetString);

    // Writes a file with the checksum of the first versions. "3 torn" is the content 3 with its end cut off, and
    // "foreign" a file without a checksum.
    private void WriteLegacyFile(string file, string? text)
    {
        var path = Path.Combine(folder, file);
        if (text is "foreign" or "")
        {
            File.WriteAllText(path, text);
        }
        else if (text is not null)
        {
            var content = Encoding.UTF8.GetBytes(text.Replace(" torn", ""));
            byte[] bytes = [.. content, .. Encoding.UTF8.GetBytes($"\n#{XxHash3.HashToUInt64(content):x16}")];
            File.WriteAllBytes(path, text.EndsWith("torn") ? bytes[..^3] : bytes);
        }
    }
}
