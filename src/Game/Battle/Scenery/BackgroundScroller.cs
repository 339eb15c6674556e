namespace Utils;

/// <summary>Scrolls a layer of the scenery, such as clouds or water.</summary>
public sealed class BackgroundScroller : Component, IUpdate
{
    /// <summary>The layer to scroll. By default the first layer of the scenery on the same object.</summary>
    public SceneryLayer? Layer { get; set; }

    /// <summary>The speed to the right, in widths of the layer per second.</summary>
    public float SpeedX { get; init; }

    /// <summary>The speed downward, in heights of the layer per second.</summary>
    public float SpeedY { get; init; }

    public void Update()
    {
        if (Layer is not null)
        {
            // The horizontal offset wraps around, so that it stays small and precise.
            var drift = Layer.Drift + (new Vector2(SpeedX, SpeedY) * Clock.Delta);
            Layer.Drift = drift with { X = drift.X - MathF.Floor(drift.X) };
        }
    }

    protected override void Started() => Layer ??= Object.Get<Scenery>()?.Layers.FirstOrDefault();
}
