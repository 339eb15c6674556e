namespace Pool;

/// <summary>Tells where an object of a pool belongs.</summary>
public sealed class PoolIdentifier(PoolHolder poolHolder) : Component
{
    public PoolHolder PoolHolder => poolHolder;

    /// <summary>Whether it waits in its pool.</summary>
    internal bool IsStored { get; set; }
}
