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

        return new SceneObject($"bullet_{id}")
        {
            Scale = new System.Numerics.Vector2(kind.Size),
            Components =
            [
                new EffectVisual(kind.Drawing),
                new CircleCollider { Radius = 0.2f, Layer = CharacterConstant.ATTACK_LAYER, Mask = CharacterConstant.FIGHTER_LAYER },
                new DamageDetector(),
                new Bullet(kind),
            ],
        };
    }
}
