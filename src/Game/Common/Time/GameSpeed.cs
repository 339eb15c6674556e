namespace TimeManager;

/// <summary>The speed of battles. Only this class scales the clock, so that changes can overlap.</summary>
public sealed class GameSpeed
{
    private readonly List<SpeedChange> changes = [];

    /// <summary>The speed without temporary changes: 1, or more while the player has double speed.</summary>
    public float BaseSpeed
    {
        get;
        set
        {
            field = value;
            UpdateClockScale();
        }
    } = 1;

    /// <summary>
    /// Multiplies the speed of battles until the returned object is disposed; 0 pauses them. The factors of overlapping
    /// changes are multiplied.
    /// </summary>
    public IDisposable Multiply(float factor)
    {
        var change = new SpeedChange(this, factor);
        changes.Add(change);
        UpdateClockScale();
        return change;
    }

    private void UpdateClockScale() =>
        Game.Current.Clock.Scale = changes.Aggregate(BaseSpeed, static (speed, change) => speed * change.Factor);

    private sealed class SpeedChange(GameSpeed speed, float factor) : IDisposable
    {
        public float Factor => factor;

        public void Dispose()
        {
            if (speed.changes.Remove(this))
            {
                speed.UpdateClockScale();
            }
        }
    }
}
