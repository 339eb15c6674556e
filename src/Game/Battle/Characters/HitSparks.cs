using Gameplay;

namespace Character;

/// <summary>The sparks of a hit. They fly on in the direction of the hit, a moment after it has landed.</summary>
public static class HitSparks
{
    private const float SparksDelay = 0.07f;
    private const float VisibleTime = 0.8f;
    private const int SparkCount = 9;

    private static readonly ParticleStyle SparkStyle = ParticleStyle.Sparks with { Direction = -35, Spread = 90 };

    public static SceneObject Build()
    {
        var sparks = new SceneObject("sparks")
        {
            Components = [new ParticleVisual(SparkStyle, SparkCount) { BurstCount = SparkCount, Layer = WorldLayer.Front }],
        };
        return new SceneObject(GameplayConstant.SPARKS)
        {
            Children = [sparks],
            Components =
            [
                new ParticleFlipper { ParticleSystemTransform = sparks },
                new EffectAppearDelay { Effect = sparks, TimeAppearDelay = SparksDelay },
                new HideMe { LifeTime = VisibleTime },
            ],
        };
    }
}
