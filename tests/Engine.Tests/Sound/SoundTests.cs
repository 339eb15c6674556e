using System.Runtime.InteropServices;
using SDL;
using Xunit;

namespace Engine.Tests;

/// <summary>Uses the audio driver of SDL that writes all samples into a file.</summary>
public sealed class SoundTests : IDisposable
{
    // The samples of a second, for both channels.
    private const int ASecond = 44100 * 2;

    private readonly string folder = Directory.CreateTempSubdirectory("sound").FullName;
    private readonly SoundManager sound;

    public SoundTests()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Recording);
        sound = new SoundManager(ContentFolder.Find());
        sound.Open();
    }

    private string Recording => Path.Combine(folder, "heard.raw");

    /// <summary>The size of the recording so far, in bytes.</summary>
    private long Recorded => new FileInfo(Recording) is { Exists: true } file ? file.Length : 0;

    public void Dispose()
    {
        sound.Dispose();
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        Directory.Delete(folder, true);
    }

    [Fact]
    public void Each_group_has_its_own_volume()
    {
        var clip = sound.Find("punch_1");
        sound.MusicVolume = 0;
        sound.SoundVolume = 0.25f;
        sound.PlayMusic(sound.Find("dungeon"));
        var quiet = Loudest(Listen(0.6, () => sound.PlaySound(clip)));
        var loud = Loudest(Listen(0.6, () => sound.PlayInterfaceSound(clip)));

        var soft = Loudest(Listen(0.6, () => sound.PlayInterfaceSound(clip, 0.5f)));

        Assert.True(quiet > 100);
        Assert.InRange(loud / soft, 1.9, 2.1);
        Assert.InRange(loud / quiet, 3.9, 4.1);
    }

    [Fact]
    public void Music_loops_without_a_gap()
    {
        var clip = sound.Find("hit_enemy")!;
        clip.Decode();

        // After its fade-in, which takes less than a second, the music repeats exactly after its length.
        var length = clip.Samples!.Length * 2;
        var heard = Listen(1.6, () => sound.PlayMusic(clip), least: ASecond + (2 * length)).AsSpan();
        var late = heard[^(2 * length)..];
        Assert.True(Loudest(late) > 1000);
        Assert.True(late[..length].SequenceEqual(late[length..]));
    }

    [Fact]
    public void A_crowd_of_equal_sounds_is_no_louder_than_one()
    {
        var clip = sound.Find("punch_1");
        var one = Loudest(Listen(0.6, () => sound.PlaySound(clip)));
        var crowd = Loudest(Listen(0.6, () =>
        {
            for (var i = 0; i < 30; i++)
            {
                sound.PlaySound(clip);
            }
        }));

        Assert.True(one > 1000);
        Assert.InRange(crowd / one, 0.9, 1.5);
    }

    [Fact]
    public void Muted_it_is_silent_and_afterwards_the_music_goes_on()
    {
        var tune = sound.Find("dungeon")!;
        tune.Decode();
        Assert.True(Loudest(Listen(0.5, () => sound.PlayMusic(tune))) > 100);

        Listen(0.2, () => sound.Muted = true, least: 0);
        Assert.Empty(Listen(0.3, () => sound.PlaySound(sound.Find("quake")), least: 0));

        // Muting has closed the device. When it is opened again, it begins a new file.
        File.Delete(Recording);
        Assert.True(Loudest(Listen(0.5, () => sound.Muted = false)) > 100);
    }

    [Fact]
    public void What_was_stopped_at_once_is_never_heard()
    {
        var heard = Listen(0.5, () => sound.Stop(sound.PlayInterfaceSound(sound.Find("timer"))));
        Assert.Equal(0, Loudest(heard));
    }

    [Fact]
    public void Nothing_ever_clicks()
    {
        const double tone = 300, rate = 48000, strength = 8000;
        var clip = new SoundClip("tone", (int)rate,
            [.. Enumerable.Range(0, (int)rate * 3).Select(static i => (short)(strength * Math.Sin(i * Math.Tau * tone / rate)))]);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Recording), 10_000));

        // Muted comes last, as it closes the device, which would begin a new file afterwards.
        foreach (var end in (Action<int>[])[sound.Stop, _ => sound.InterfaceVolume = 0, _ => sound.Muted = true])
        {
            sound.InterfaceVolume = 1;
            var heard = Listen(0.3, () =>
            {
                var id = sound.PlayInterfaceSound(clip);
                Wait(Recorded + (ASecond * 2 / 3));
                end(id);
            });
            Assert.True(Loudest(heard) > strength * 0.9);

            // The samples of both channels alternate, and are equal.
            var steps = Enumerable.Range(2, heard.Length - 2).Max(i => Math.Abs(heard[i] - heard[i - 2]));
            Assert.InRange(steps, 1, strength * Math.Tau * tone / rate * 1.3);
            Assert.Equal(0, heard[^1]);
        }
    }

    [Fact]
    public void A_device_that_comes_back_is_heard_as_soon_as_it_is_looked_for()
    {
        // A second sound manager would share the device that is open already.
        sound.Dispose();

        // The device cannot be opened before the folder of its file exists.
        var later = Path.Combine(folder, "later");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Path.Combine(later, "heard.raw"));
        using var late = new SoundManager(ContentFolder.Find());
        late.Open();
        late.PlayMusic(late.Find("dungeon"));
        Thread.Sleep(300);
        Directory.CreateDirectory(later);
        Thread.Sleep(300);
        Assert.Empty(Directory.GetFiles(later));

        late.FindDevice();
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(later) is [var heard] && new FileInfo(heard).Length > 100_000, 5000));
    }

    [Fact]
    public async Task Events_may_be_taken_while_the_sound_begins_anew()
    {
        // Both use the same state of SDL: without the lock this crashes or hangs.
        sound.Dispose();
        using var device = new SoundDevice(static () => { });
        var renewing = Task.Run(() =>
        {
            for (var end = Environment.TickCount64 + 1000; Environment.TickCount64 < end;)
            {
                Assert.True(SoundDevice.Restart());
            }
        });
        while (!renewing.IsCompleted)
        {
            if (SoundDevice.RestartLock.TryEnter())
            {
                SDL3.SDL_PumpEvents();
                SoundDevice.RestartLock.Exit();
            }
        }

        await renewing;
    }

    [Fact]
    public void No_clip_and_no_device_play_nothing()
    {
        Assert.Null(sound.Find("no_such_sound"));
        Assert.Equal(0, sound.PlaySound(null));

        using var closed = new SoundManager(ContentFolder.Find());
        Assert.Equal(0, closed.PlayMusic(closed.Find("dungeon")));
        closed.StopAll();
    }

    private static double Loudest(ReadOnlySpan<short> samples)
    {
        var loudest = 0;
        foreach (var sample in samples)
        {
            loudest = Math.Max(loudest, Math.Abs((int)sample));
        }

        return loudest;
    }

    // Waits until the recording has this length, as a busy machine plays late.
    private void Wait(long length) => SpinWait.SpinUntil(() => Recorded >= length, TimeSpan.FromSeconds(10));

    /// <summary>Returns what is recorded from an action on, for some seconds and at least so many samples.</summary>
    private short[] Listen(double seconds, Action action, int? least = null)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows lets nobody else read what SDL is still recording.");
        var start = Recorded / 4 * 4;
        action();
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        Wait(start + (2L * (least ?? (int)(seconds * ASecond))));
        using var file = new FileStream(Recording, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);

        file.Position = start;
        var bytes = new byte[(file.Length - file.Position) / 4 * 4];
        file.ReadExactly(bytes);
        return MemoryMarshal.Cast<byte, short>(bytes).ToArray();
    }
}
