namespace Engine;

internal enum SoundAction { Play, Decoded, Stop, StopAll, Volume, FindDevice }

/// <summary>A command from the game to the sound thread.</summary>
internal readonly record struct SoundCommand(SoundAction Action)
{
    public int Id { get; init; }

    public SoundClip? Clip { get; init; }

    public SoundGroup Group { get; init; }

    /// <summary>The volume of a group, or that of a clip relative to its group.</summary>
    public float Volume { get; init; } = 1;

    /// <summary>The speed relative to the recording, which also raises the pitch.</summary>
    public float Pitch { get; init; } = 1;
}
