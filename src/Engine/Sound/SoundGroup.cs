namespace Engine;

/// <summary>Sounds that share one volume.</summary>
internal enum SoundGroup { Music, Sounds, Interface }
