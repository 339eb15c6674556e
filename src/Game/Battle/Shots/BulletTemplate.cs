namespace Character;

/// <summary>Builds shots.</summary>
public static class BulletTemplate
{
    public static SceneObject? Build(string id)
    {
        if (Singleton.Of<LoadResourceService>().LoadCsv<BattleConfigData>().GetBullet(id) is not { } kind)
        {
            return null;
        }

        EffectVisual[] looks = [.. kind.Drawings.Select(static (drawing, i) => new EffectVisual(drawing) { On = i == 0 })];

        // What bursts where it was aimed meets nobody on its way.
        Component[] meeting = kind.Blast.Length > 0 ? [] : [HitArea.OfAttack(radius: 0.2f), new DamageDetector()];
        return new SceneObject($"bullet_{id}")
        {
            Scale = new Vector2(kind.Size),
            Components = [.. looks, .. meeting, new Bullet(kind, looks)],
        };
    }
}
