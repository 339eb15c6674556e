using System.Text;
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

        using var later = new Storage(folder);
        Assert.Equal("last", Read(later, "PLAYER"));
        await later.Delete("player");
        Assert.Null(Read(later, "player"));
        Assert.Empty(Directory.GetFiles(folder));
    }

    [Theory]
    [InlineData("..")]
    [InlineData("../../up")]
    [InlineData("C:\\x*?")]
    [InlineData("con")]
    [InlineData("tên người chơi")]
    public async Task Any_name_stays_a_file_of_its_own_in_the_folder(string name)
    {
        using var storage = new Storage(folder);
        await storage.Write(name, "x"u8.ToArray());
        await storage.Write("other", "y"u8.ToArray());
        Assert.Equal("x", Read(storage, name));
        Assert.Equal(2, Directory.GetFiles(folder).Length);
    }

    // Each state is what a program leaves that ends between two calls of a write, or that a bad disk leaves.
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
    public async Task The_newest_whole_state_is_found_and_outlives_the_next_stop(
        string? present, string? previous, string? next, string? expected)
    {
        await Put("x.save", present);
        await Put("x.save.old", previous);
        await Put("x.save.new", next);

        using var storage = new Storage(folder);
        Assert.Equal(expected, Read(storage, "x"));

        // A write that is stopped half way costs nothing either.
        await Put("x.save.new", "9 torn");
        using var again = new Storage(folder);
        Assert.Equal(expected, Read(again, "x"));

        await again.Write("x", "10"u8.ToArray());
        File.WriteAllText(Path.Combine(folder, "x.save"), "foreign");
        using var last = new Storage(folder);
        Assert.Equal(expected, Read(last, "x"));
    }

    [Fact]
    public async Task A_state_that_makes_no_sense_gives_way_to_the_one_before_it()
    {
        using var storage = new Storage(folder);
        await storage.Write("x", "1"u8.ToArray());
        await storage.Write("x", "no number"u8.ToArray());
        Assert.Equal("1", storage.Read("x", static content => int.Parse(content).ToString()));
    }

    // What a program leaves that ends while it writes two files as one, at each step from preparing to tidying up.
    [Theory]
    [InlineData("old old", "a.group", "new")]
    [InlineData("old old", "a.group", "new", "b.group", "new")]
    [InlineData("new new", "a.group", "new", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", null, "a.old", "old", "a.group", "new", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", "new", "a.old", "old", "b.group", "new", "group", "list")]
    [InlineData("new new", "a", "new", "b", "new", "group", "list")]
    public async Task Files_that_belong_together_are_all_new_or_all_old(string expected, params string?[] left)
    {
        using (var storage = new Storage(folder))
        {
            await storage.Write(Contents("old"));
            Assert.Equal("old old", Both(storage));
            Assert.Equal(2, Directory.GetFiles(folder).Length);
        }

        for (var i = 0; i < left.Length; i += 2)
        {
            var file = Path.Combine(folder, left[i] == "group" ? "group" : left[i]!.Insert(1, ".save"));
            File.Delete(file);
            if (left[i + 1] is { } state)
            {
                await Put(Path.GetFileName(file), state == "list" ? """{"a":true,"b":true,"c":false}""" : state);
            }
        }

        using var later = new Storage(folder);
        Assert.Equal(expected, Both(later));
        await later.Write(Contents("last"));
        Assert.Equal("last last", Both(later));
        Assert.DoesNotContain(Directory.GetFiles(folder), file => file.EndsWith("group"));

        static Dictionary<string, byte[]?> Contents(string state) =>
            new() { ["a"] = Encoding.UTF8.GetBytes(state), ["b"] = Encoding.UTF8.GetBytes(state), ["c"] = null };

        static string Both(Storage storage) => $"{Read(storage, "a")} {Read(storage, "b")}";
    }

    [Fact]
    public async Task A_group_that_cannot_be_written_leaves_every_file_as_it_was()
    {
        using var storage = new Storage(folder);
        await storage.Write("a", "1"u8.ToArray());
        Directory.CreateDirectory(Path.Combine(folder, "b.save.group"));
        await Assert.ThrowsAnyAsync<Exception>(() =>
            storage.Write(new Dictionary<string, byte[]?> { ["a"] = [2], ["b"] = [2] }));

        Assert.Equal("1", Read(storage, "a"));
        Assert.False(File.Exists(Path.Combine(folder, "a.save.group")));
    }

    [Fact]
    public async Task A_failed_write_is_told_and_leaves_the_present_state()
    {
        using var storage = new Storage(folder);
        await storage.Write("x", "1"u8.ToArray());
        var obstacle = Directory.CreateDirectory(Path.Combine(folder, "x.save.new"));
        await Assert.ThrowsAnyAsync<Exception>(() => storage.Write("x", "2"u8.ToArray()));
        Assert.Equal("1", Read(storage, "x"));

        obstacle.Delete();
        await storage.Write("x", "3"u8.ToArray());
        Assert.Equal("3", Read(storage, "x"));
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

    private static string? Read(Storage storage, string name) => storage.Read(name, Encoding.UTF8.GetString);

    // "3 torn" is the state 3 without its end.
    private async Task Put(string file, string? state)
    {
        var path = Path.Combine(folder, file);
        if (state is "foreign" or "")
        {
            File.WriteAllText(path, state);
        }
        else if (state is not null)
        {
            var other = Directory.CreateTempSubdirectory("state");
            using var storage = new Storage(other.FullName);
            await storage.Write("x", Encoding.UTF8.GetBytes(state.Replace(" torn", "")));
            var bytes = File.ReadAllBytes(Path.Combine(other.FullName, "x.save"));
            File.WriteAllBytes(path, state.EndsWith("torn") ? bytes[..^3] : bytes);
            other.Delete(true);
        }
    }
}
