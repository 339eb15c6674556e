namespace Utils;

/// <summary>Lets a layer of the land drift, as clouds and water do.</summary>
public sealed class BackgroundScroller : Component, IUpdate
{
    /// <summary>What drifts; if nobody says so, the first layer of the land on the same object.</summary>
    public SceneryLayer? Img { get; set; }

    /// <summary>In widths of the layer a second, to the right.</summary>
    public float SpeedX { get; init; }

    /// <summary>In heights of the layer a second, downward.</summary>
    public float SpeedY { get; init; }

    public void Update()
    {
        if (Img is not null)
        {
            // It never goes farther than once around, so that it stays exact all day.
            var drift = Img.Drift + (new Vector2(SpeedX, SpeedY) * Clock.Delta);
            Img.Drift = drift with { X = drift.X - MathF.Floor(drift.X) };
        }
    }

    protected override void Started() => Img ??= Object.Get<Scenery>()?.Layers.FirstOrDefault();
}
