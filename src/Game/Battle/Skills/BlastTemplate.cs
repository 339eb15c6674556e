using Character;

namespace Skill;

/// <summary>Builds explosions.</summary>
public static class BlastTemplate
{
    public static SceneObject? Build(string id)
    {
        if (Singleton.Of<LoadResourceService>().LoadCsv<BattleConfigData>().GetBlast(id) is not { } kind)
        {
            return null;
        }

        var area = HitArea.CreateForAreaAttack(kind.Width);
        area.IsOn = false;
        return new SceneObject($"blast_{id}") { Components = [area, new DamageDetector(), new ExplosionObject(kind)] };
    }
}
