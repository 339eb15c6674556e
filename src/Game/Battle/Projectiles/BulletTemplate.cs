using SkiaSharp;

namespace Character;

/// <summary>Builds projectiles.</summary>
public static class BulletTemplate
{
    private const string NormalAttackFolder = "bullets/";
    private static readonly string[] BurningDrawings = ["bullets/coal", "bullets/dynamite"];
    private static readonly SKColor StreakColor = new(0x90FFFFFF);

    public static SceneObject? Build(string id)
    {
        if (Singleton.Of<LoadResourceService>().LoadCsv<BattleConfigData>().GetBullet(id) is not { } kind)
        {
            return null;
        }

        EffectVisual[] visuals = [.. kind.Drawings.Select(static (drawing, i) => new EffectVisual(drawing) { IsOn = i == 0 })];

        // A projectile that explodes at its target position hits nothing on the way there, so it needs no collider.
        Component[] hitDetection = kind.Blast.Length > 0 ? [] : [HitArea.CreateForProjectile(radius: 0.2f), new DamageDetector()];
        return new SceneObject($"bullet_{id}")
        {
            Scale = new Vector2(kind.Size),
            Components = [.. visuals, .. hitDetection, new Bullet(kind, visuals), new TrailClear()],
            // Only the projectiles of normal attacks get a streak. The drawings of skill projectiles already contain one.
            Children = kind.Spin != 0 ? CreateEmbers(kind)
                : kind.Drawings[0].StartsWith(NormalAttackFolder, StringComparison.Ordinal) ? [CreateStreak()]
                : [],
        };
    }

    // The embers of a burning projectile. They don't turn with it, so that they always rise.
    private static SceneObject[] CreateEmbers(BulletCsv kind)
    {
        if (!kind.Drawings.Any(static drawing => BurningDrawings.Contains(drawing)))
        {
            return [];
        }

        var embers = new ParticleVisual(ParticleStyle.Embers with { LifeSeconds = (0.3f, 0.7f), Speed = (80, 200) }, 24);
        embers.Particles.ParticlesPerSecond = 30;
        return [new SceneObject("embers") { Components = [embers, new PermanentRotation()] }];
    }

    private static SceneObject CreateStreak() =>
        new("streak") { Components = [new Trail(0.16f, 0.12f) { Tint = new Tint(StreakColor), Layer = WorldLayer.Actors }] };
}
