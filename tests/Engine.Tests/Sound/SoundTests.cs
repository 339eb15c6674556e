using System.Runtime.InteropServices;
using SDL;
using Xunit;

namespace Engine.Tests;

/// <summary>Plays sounds with SDL's audio driver "disk", which writes all samples into a file.</summary>
public sealed class SoundTests : IDisposable
{
    // The recording has 44100 samples per second for each of its two channels.
    private const int SamplesPerSecond = 44100 * 2;

    private readonly string folder = Directory.CreateTempSubdirectory("sound").FullName;
    private readonly SoundManager sound;

    public SoundTests()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Recording);
        sound = new SoundManager(ContentFolder.Find());
        sound.StartThread();
    }

    private string Recording => Path.Combine(folder, "recording.raw");

    /// <summary>The current size of the recording in bytes.</summary>
    private long RecordedLength => new FileInfo(Recording) is { Exists: true } file ? file.Length : 0;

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
        var quarterVolume = FindLoudest(Record(0.6, () => sound.PlaySound(clip)));
        var fullVolume = FindLoudest(Record(0.6, () => sound.PlayInterfaceSound(clip)));

        var halfVolume = FindLoudest(Record(0.6, () => sound.PlayInterfaceSound(clip, 0.5f)));

        Assert.True(quarterVolume > 100);
        Assert.InRange(fullVolume / halfVolume, 1.9, 2.1);
        Assert.InRange(fullVolume / quarterVolume, 3.9, 4.1);
    }

    [Fact]
    public void Music_loops_without_a_gap()
    {
        var clip = sound.Find("hit_enemy")!;
        clip.Decode();

        // After its fade-in, which takes less than a second, the music repeats exactly after its length.
        var loopLength = clip.Samples!.Length * 2;
        var samples = Record(1.6, () => sound.PlayMusic(clip), minSamples: SamplesPerSecond + (2 * loopLength)).AsSpan();
        var lastTwoLoops = samples[^(2 * loopLength)..];
        Assert.True(FindLoudest(lastTwoLoops) > 1000);
        Assert.True(lastTwoLoops[..loopLength].SequenceEqual(lastTwoLoops[loopLength..]));
    }

    [Fact]
    public void Many_equal_sounds_at_once_are_not_louder_than_one()
    {
        var clip = sound.Find("punch_1");
        var oneSound = FindLoudest(Record(0.6, () => sound.PlaySound(clip)));
        var manySounds = FindLoudest(Record(0.6, () =>
        {
            for (var i = 0; i < 30; i++)
            {
                sound.PlaySound(clip);
            }
        }));

        Assert.True(oneSound > 1000);
        Assert.InRange(manySounds / oneSound, 0.9, 1.5);
    }

    [Fact]
    public void Muting_silences_all_sounds_and_the_music_continues_afterwards()
    {
        var music = sound.Find("dungeon")!;
        music.Decode();
        Assert.True(FindLoudest(Record(0.5, () => sound.PlayMusic(music))) > 100);

        Record(0.2, () => sound.Muted = true, minSamples: 0);
        Assert.Empty(Record(0.3, () => sound.PlaySound(sound.Find("quake")), minSamples: 0));

        // Muting has closed the device. When it is opened again, it begins a new file.
        File.Delete(Recording);
        Assert.True(FindLoudest(Record(0.5, () => sound.Muted = false)) > 100);
    }

    [Fact]
    public void A_sound_that_is_stopped_at_once_is_silent()
    {
        var samples = Record(0.5, () => sound.Stop(sound.PlayInterfaceSound(sound.Find("timer"))));
        Assert.Equal(0, FindLoudest(samples));
    }

    [Fact]
    public void Stopping_or_muting_a_sound_does_not_click()
    {
        const double frequency = 300, rate = 48000, amplitude = 8000;
        var clip = new SoundClip("tone", (int)rate,
            [.. Enumerable.Range(0, (int)rate * 3).Select(static i => (short)(amplitude * Math.Sin(i * Math.Tau * frequency / rate)))]);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(Recording), 10_000));

        // Muted comes last, because it closes the device, which would begin a new file afterwards.
        foreach (var endSound in (Action<int>[])[sound.Stop, _ => sound.InterfaceVolume = 0, _ => sound.Muted = true])
        {
            sound.InterfaceVolume = 1;
            var samples = Record(0.3, () =>
            {
                var id = sound.PlayInterfaceSound(clip);
                WaitForRecording(RecordedLength + (SamplesPerSecond * 2 / 3));
                endSound(id);
            });
            Assert.True(FindLoudest(samples) > amplitude * 0.9);

            // The samples of both channels alternate, and are equal.
            var largestStep = Enumerable.Range(2, samples.Length - 2).Max(i => Math.Abs(samples[i] - samples[i - 2]));
            Assert.InRange(largestStep, 1, amplitude * Math.Tau * frequency / rate * 1.3);
            Assert.Equal(0, samples[^1]);
        }
    }

    [Fact]
    public void FindDevice_plays_the_music_on_a_device_that_has_become_available()
    {
        // A second sound manager would share the device that is open already.
        sound.Dispose();

        // The device cannot be opened before the folder of its file exists.
        var deviceFolder = Path.Combine(folder, "later");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DISK_OUTPUT_FILE, Path.Combine(deviceFolder, "recording.raw"));
        using var other = new SoundManager(ContentFolder.Find());
        other.StartThread();
        other.PlayMusic(other.Find("dungeon"));
        Thread.Sleep(300);
        Directory.CreateDirectory(deviceFolder);
        Thread.Sleep(300);
        Assert.Empty(Directory.GetFiles(deviceFolder));

        other.FindDevice();
        Assert.True(SpinWait.SpinUntil(() => Directory.GetFiles(deviceFolder) is [var file] && new FileInfo(file).Length > 100_000, 5000));
    }

    [Fact]
    public async Task Events_can_be_polled_while_the_sound_system_restarts()
    {
        // Polling and restarting use the same state of SDL. Without RestartLock, this test crashes or hangs.
        sound.Dispose();
        using var device = new SoundDevice(static () => { });
        var restarting = Task.Run(() =>
        {
            for (var end = Environment.TickCount64 + 1000; Environment.TickCount64 < end;)
            {
                Assert.True(SoundDevice.Restart());
            }
        });
        while (!restarting.IsCompleted)
        {
            if (SoundDevice.RestartLock.TryEnter())
            {
                SDL3.SDL_PumpEvents();
                SoundDevice.RestartLock.Exit();
            }
        }

        await restarting;
    }

    [Fact]
    public void Playing_without_a_clip_or_a_device_does_nothing()
    {
        Assert.Null(sound.Find("no_such_sound"));
        Assert.Equal(0, sound.PlaySound(null));

        using var closed = new SoundManager(ContentFolder.Find());
        Assert.Equal(0, closed.PlayMusic(closed.Find("dungeon")));
        closed.StopAll();
    }

    private static double FindLoudest(ReadOnlySpan<short> samples)
    {
        var loudest = 0;
        foreach (var sample in samples)
        {
            loudest = Math.Max(loudest, Math.Abs((int)sample));
        }

        return loudest;
    }

    // Waits until the recording has this length in bytes, because a busy machine plays late.
    private void WaitForRecording(long length) => SpinWait.SpinUntil(() => RecordedLength >= length, TimeSpan.FromSeconds(10));

    /// <summary>Runs an action, and returns the samples that are recorded from then on.</summary>
    /// <param name="seconds">How long to record.</param>
    /// <param name="action">Plays or stops sounds.</param>
    /// <param name="minSamples">The number of samples to wait for, or null for those of the given seconds.</param>
    private short[] Record(double seconds, Action action, int? minSamples = null)
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), "Windows does not let this test read the file while SDL writes it.");
        var start = RecordedLength / 4 * 4;
        action();
        Thread.Sleep(TimeSpan.FromSeconds(seconds));
        WaitForRecording(start + (2L * (minSamples ?? (int)(seconds * SamplesPerSecond))));
        using var file = new FileStream(Recording, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);

        file.Position = start;
        var bytes = new byte[(file.Length - file.Position) / 4 * 4];
        file.ReadExactly(bytes);
        return MemoryMarshal.Cast<byte, short>(bytes).ToArray();
    }
}
