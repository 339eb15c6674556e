namespace Pool;

/// <summary>Refers from a pooled object to its pool.</summary>
public sealed class PoolIdentifier(PoolHolder poolHolder) : Component
{
    public PoolHolder PoolHolder => poolHolder;

    /// <summary>Whether the object is stored, and not in use.</summary>
    internal bool IsStored { get; set; }
}
