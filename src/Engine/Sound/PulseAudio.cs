using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Detects a PulseAudio server without any output device, with which SDL would crash.</summary>
/// <remarks>Can go as soon as SDL (ServerInfoCallback in SDL_pulseaudio.c) accepts a missing default sink.</remarks>
internal static unsafe class PulseAudio
{
    // Constants of PulseAudio: PA_STREAM_PLAYBACK, PA_ERR_NOENTITY and PA_SAMPLE_S16LE.
    private const int PlaybackDirection = 1;
    private const int NoEntityError = 5;
    private const int Samples16Bit = 3;

    /// <summary>
    /// Whether a PulseAudio server runs without any output device. Most servers create a dummy device in that case.
    /// </summary>
    public static bool HasNoOutput()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libpulse-simple.so.0", out var library) ||
            !NativeLibrary.TryGetExport(library, "pa_simple_new", out var newStream) ||
            !NativeLibrary.TryGetExport(library, "pa_simple_free", out var freeStream))
        {
            return false;
        }

        var spec = new SampleSpec { Format = Samples16Bit, Rate = 48000, Channels = 2 };
        var error = 0;
        fixed (byte* name = "Sound"u8)
        {
            var stream = ((delegate* unmanaged[Cdecl]<byte*, byte*, int, byte*, byte*, SampleSpec*, void*, void*, int*, nint>)newStream)(
                null, name, PlaybackDirection, null, name, &spec, null, null, &error);
            if (stream != 0)
            {
                ((delegate* unmanaged[Cdecl]<nint, void>)freeStream)(stream);
            }
        }

        return error == NoEntityError;
    }

    /// <summary>pa_sample_spec of PulseAudio.</summary>
    private struct SampleSpec
    {
        public int Format;
        public uint Rate;
        public byte Channels;
    }
}
