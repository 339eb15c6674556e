namespace Utils;

/// <summary>Mirrors particles for fighters that look to the left.</summary>
public sealed class ParticleFlipper : Component
{
    private Vector2 basePosition;

    /// <summary>The object to mirror.</summary>
    public required SceneObject ParticleSystemTransform { get; init; }

    public void SetFlip(bool isFlip)
    {
        ParticleSystemTransform.Scale = new Vector2(isFlip ? -1 : 1, 1);
        ParticleSystemTransform.Position = isFlip ? basePosition with { X = -basePosition.X } : basePosition;
    }

    protected override void Created() => basePosition = ParticleSystemTransform.Position;

    protected override void Disabled() => SetFlip(false);
}
