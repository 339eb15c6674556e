using System.Diagnostics;
using Brambleguard;

namespace Game.Tests.Start;

public sealed class FolderLockTests : IDisposable
{
    private const string TempVariable = "TMPDIR";

    private readonly TempFolder folder = new();
    private readonly string? temp = Environment.GetEnvironmentVariable(TempVariable);

    private string Data => Path.Combine(folder, "device");

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(TempVariable, temp);
        folder.Dispose();
    }

    // The temporary folder may differ between two starts, have a very long name, or be gone.
    [Theory]
    [InlineData("passing")]
    [InlineData("passing files in a folder whose name is so long that no system would take it for a bell, whatever stands behind it")]
    [InlineData("gone")]
    public void A_second_start_finds_the_game_that_plays_and_nothing_is_left_of_it(string passing)
    {
        passing = Path.Combine(folder, passing);
        if (!passing.EndsWith("gone"))
        {
            Directory.CreateDirectory(passing);
        }

        using var stage = new Stage(folder);
        var window = new Window();
        stage.Game.Device = window;
        Environment.SetEnvironmentVariable(TempVariable, passing);
        using (var held = new FolderLock(Data))
        {
            held.Listen(stage.Game).Forget();
            Environment.SetEnvironmentVariable(TempVariable, temp);
            for (var i = 1; i < 3; i++)
            {
                var start = new ProcessStartInfo("dotnet", [typeof(FolderLock).Assembly.Location, "--data", Data, "--frames", "1"]);
                start.Environment[TempVariable] = folder;
                using var second = Process.Start(start)!;
                stage.Wait(() => second.HasExited);
                Assert.Equal((0, i), (second.ExitCode, window.Shown));
            }
        }

        Assert.False(File.Exists(File.ReadAllText(Path.Combine(Data, "bell"))));
    }

    [Fact]
    public void A_game_that_is_closing_hears_nobody_and_leaves_the_folder()
    {
        using var stage = new Stage(folder);
        using (var held = new FolderLock(Data))
        {
            held.Listen(stage.Game).Forget();
            stage.Game.Quit();
            Assert.False(stage.Wait(Task.Run(() => FolderLock.Ring(Data))));
        }

        new FolderLock(Data).Dispose();
    }

    // Some systems delete the temporary folder of a session while a game is still open.
    [Fact]
    public void A_folder_for_passing_files_that_is_gone_by_the_end_is_no_crash()
    {
        var passing = Directory.CreateDirectory(Path.Combine(folder, "passing")).FullName;
        Directory.CreateDirectory(Data);
        Environment.SetEnvironmentVariable(TempVariable, passing);
        var held = new FolderLock(Data);
        Environment.SetEnvironmentVariable(TempVariable, temp);
        Directory.Delete(passing, recursive: true);
        held.Dispose();
        new FolderLock(Data).Dispose();
    }

    // Some systems empty the temporary folder once a day, and a game may be open for weeks.
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Whoever_empties_the_folder_for_passing_files_or_takes_it_away_does_not_part_a_second_start_from_the_game(bool stays)
    {
        var passing = Directory.CreateDirectory(Path.Combine(folder, "passing")).FullName;
        using var stage = new Stage(folder);
        Environment.SetEnvironmentVariable(TempVariable, passing);
        using var held = new FolderLock(Data);
        held.Listen(stage.Game).Forget();
        Directory.Delete(passing, recursive: true);
        if (stays)
        {
            Directory.CreateDirectory(passing);
        }

        Assert.Contains(true, Enumerable.Range(0, 5).Select(_ => stage.Wait(Task.Run(() => FolderLock.Ring(Data)))));
    }

    [Fact]
    public async Task Whoever_comes_while_a_game_says_where_to_ring_always_finds_a_bell()
    {
        if (OperatingSystem.IsWindows())
        {
            // Windows does not let anybody replace a file while it is read.
            return;
        }

        Directory.CreateDirectory(Data);
        new FolderLock(Data).Dispose();
        var looking = Task.Run(() =>
        {
            for (var i = 0; i < 5000; i++)
            {
                Assert.NotEmpty(File.ReadAllText(Path.Combine(Data, "bell")));
            }
        });
        while (!looking.IsCompleted)
        {
            new FolderLock(Data).Dispose();
        }

        await looking;
    }

    [Fact]
    public void Who_takes_the_folder_away_gets_no_second_game_on_the_new_one()
    {
        if (OperatingSystem.IsWindows())
        {
            // Windows does not let anybody move the folder while the game is open.
            return;
        }

        using var stage = new Stage(folder);
        using var held = new FolderLock(Data);
        held.Listen(stage.Game).Forget();
        Directory.Move(Data, Path.Combine(folder, "moved"));
        Directory.CreateDirectory(Data);
        stage.Wait(() => File.Exists(Path.Combine(Data, "bell")));
        Assert.ThrowsAny<IOException>(() => new FolderLock(Data));
        Assert.True(stage.Wait(Task.Run(() => FolderLock.Ring(Data))));
    }

    // On network drives Linux locks a file only for a program that may write it. The game would play without a lock.
    [Fact]
    public void A_folder_of_another_machine_can_be_locked_too()
    {
        if (!OperatingSystem.IsLinux())
        {
            return;
        }

        Directory.CreateDirectory(Data);
        using var held = new FolderLock(Data);
        var file = Directory.GetFiles("/proc/self/fd")
            .Single(file => File.ResolveLinkTarget(file, returnFinalTarget: false)?.FullName == Path.Combine(Data, "lock"));
        var flags = File.ReadLines(file.Replace("/fd/", "/fdinfo/")).Single(static line => line.StartsWith("flags:"));
        Assert.EndsWith("2", flags);
    }

    private sealed class Window : Engine.Device
    {
        public int Shown { get; private set; }

        public override void ComeToFront() => Shown++;
    }
}
