using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Detects a PulseAudio server without any output device, with which SDL would crash.</summary>
/// <remarks>Can go as soon as SDL (ServerInfoCallback in SDL_pulseaudio.c) accepts a missing default sink.</remarks>
internal static unsafe class PulseAudio
{
    private const int Playback = 1;
    private const int NoEntity = 5;

    /// <summary>Whether a PulseAudio server runs without any output device. Most have a dummy device then.</summary>
    public static bool HasNoOutput()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libpulse-simple.so.0", out var library) ||
            !NativeLibrary.TryGetExport(library, "pa_simple_new", out var begin) ||
            !NativeLibrary.TryGetExport(library, "pa_simple_free", out var end))
        {
            return false;
        }

        var spec = new SampleSpec { Kind = 3, Rate = 48000, Channels = 2 };
        var error = 0;
        fixed (byte* name = "Sound"u8)
        {
            var stream = ((delegate* unmanaged[Cdecl]<byte*, byte*, int, byte*, byte*, SampleSpec*, void*, void*, int*, nint>)begin)(
                null, name, Playback, null, name, &spec, null, null, &error);
            if (stream != 0)
            {
                ((delegate* unmanaged[Cdecl]<nint, void>)end)(stream);
            }
        }

        return error == NoEntity;
    }

    private struct SampleSpec
    {
        public int Kind;
        public uint Rate;
        public byte Channels;
    }
}
