using Gameplay;

namespace Skill;

/// <summary>Missiles wait around the hero, and one after another flies at its foe.</summary>
/// <param name="skillId">The skill.</param>
/// <param name="missile">The drawing of what waits.</param>
/// <param name="bullet">What flies.</param>
/// <param name="center">The middle of the circle on which they wait, seen from the hero.</param>
public abstract class VolleySkill(int skillId, string missile, string bullet, Vector2 center) : SkillBase(skillId)
{
    private const float Lag = 0.2f;
    private readonly List<SceneObject> missiles = [];

    /// <summary>What carries the missiles that wait.</summary>
    protected SceneObject Rack { get; } = new("Rack");

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position + center;
        foreach (var one in missiles)
        {
            one.Active = true;
        }

        base.EnterStatus();
    }

    protected override void Created()
    {
        base.Created();
        Object.Add(Rack);
    }

    // They belong around the hero, not behind it.
    protected override void UpdateStatus(float dt) => Object.Follow(Owner.Object.Position + center, dt, Lag);

    protected override void OnIntervalTrigger()
    {
        if (missiles.Find(static one => one.Active) is not { } next)
        {
            ExitStatus();
        }
        else if (EnemyInRange is { } enemy && !enemy.CharacterDamageBridge.IsPredictDead())
        {
            next.Active = false;
            GamePlayHelper.Shoot(bullet, LoadDamage(enemy), next.WorldPosition);
        }
    }

    /// <summary>Lets a missile wait at an angle of the circle, in degrees clockwise from the right, and point outward.</summary>
    protected void Hang(float angle, float radius)
    {
        var (y, x) = MathF.SinCos(angle * (MathF.PI / 180));
        var look = new EffectVisual(missile) { Course = angle };
        look.Figure.Hide("trail");
        missiles.Add(Rack.Add(new SceneObject { Position = new Vector2(x, y) * radius, Components = [look] }));
    }
}
