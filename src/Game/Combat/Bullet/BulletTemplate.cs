/*
 * Builds the scene object of a shot from its row in the battle configuration, or returns null for
 * an unknown id. The shot stands still until Bullet.Launch gives it a target.
 */
using System.Numerics;
using AssetLoad;
using Engine;
using Foundation.Singletons;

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

        // Bullet fetches the DamageDetector and the EffectVisual from this object without a null
        // check, so both must stay.
        return new SceneObject($"bullet_{id}")
        {
            Scale = new Vector2(kind.Size),
            Components =
            [
                new EffectVisual(kind.Drawing),
                HitArea.OfAttack(radius: 0.2f),
                new DamageDetector(),
                new Bullet(kind),
            ],
        };
    }
}
