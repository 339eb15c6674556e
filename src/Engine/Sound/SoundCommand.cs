namespace Engine;

internal enum SoundAction { Play, Decoded, Stop, StopAll, Volume, FindDevice }

/// <summary>What the game asks of the thread that makes the sound.</summary>
internal readonly record struct SoundCommand(SoundAction Action)
{
    public int Id { get; init; }

    public SoundClip? Clip { get; init; }

    public SoundGroup Group { get; init; }

    /// <summary>That of a group, or the share of it that a clip has.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>How much faster than recorded it plays, and so how much higher.</summary>
    public float Pitch { get; init; } = 1;
}
