namespace Engine;

internal enum SoundAction { Play, Decoded, Stop, StopAll, Volume, FindDevice }

/// <summary>What the game asks of the thread that makes the sound.</summary>
internal readonly record struct SoundCommand(SoundAction Action)
{
    public int Id { get; init; }

    public SoundClip? Clip { get; init; }

    public SoundGroup Group { get; init; }

    public float Volume { get; init; }

    /// <summary>How much faster than recorded it plays, and so how much higher.</summary>
    public float Pitch { get; init; } = 1;
}
