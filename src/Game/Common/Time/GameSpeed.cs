namespace TimeManager;

/// <summary>How fast battles run. Nobody else sets the clock, so that whoever ends a change ends only their own.</summary>
public sealed class GameSpeed
{
    private readonly List<Change> changes = [];

    /// <summary>The speed that the player has: 1, or more while they have earned it.</summary>
    public float Normal
    {
        get;
        set
        {
            field = value;
            Apply();
        }
    } = 1;

    /// <summary>
    /// Makes battles so many times as fast, 0 to let them stand still, until what comes back is disposed. Changes that
    /// run at the same time multiply.
    /// </summary>
    public IDisposable Multiply(float factor)
    {
        var change = new Change(this, factor);
        changes.Add(change);
        Apply();
        return change;
    }

    private void Apply() =>
        Game.Current.Clock.Scale = changes.Aggregate(Normal, static (speed, change) => speed * change.Factor);

    private sealed class Change(GameSpeed speed, float factor) : IDisposable
    {
        public float Factor => factor;

        public void Dispose()
        {
            if (speed.changes.Remove(this))
            {
                speed.Apply();
            }
        }
    }
}
