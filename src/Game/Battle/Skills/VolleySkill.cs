using Gameplay;

namespace Skill;

/// <summary>A skill whose projectiles appear around the hero, and are shot at the target one by one.</summary>
/// <param name="skillId">The skill.</param>
/// <param name="missileDrawing">The drawing of a projectile that waits.</param>
/// <param name="bullet">The kind of projectile that is shot.</param>
/// <param name="center">The centre of the circle on which they wait, relative to the hero.</param>
public abstract class VolleySkill(int skillId, string missileDrawing, string bullet, Vector2 center) : SkillBase(skillId)
{
    private const float FollowDelay = 0.2f;
    private readonly List<SceneObject> missiles = [];

    /// <summary>The parent of the waiting projectiles. Rotating it rotates all of them.</summary>
    protected SceneObject MissileRoot { get; } = new("Rack");

    public override void EnterStatus()
    {
        Object.Position = Owner.Object.Position + center;
        foreach (var missile in missiles)
        {
            missile.Active = true;
        }

        base.EnterStatus();
    }

    protected override void Created()
    {
        base.Created();
        Object.Add(MissileRoot);
    }

    // With a shorter lag than other skills, so that the projectiles stay around the hero and not behind.
    protected override void UpdateStatus(float dt) => Object.Follow(Owner.Object.Position + center, dt, FollowDelay);

    protected override void OnIntervalTrigger()
    {
        if (missiles.Find(static waiting => waiting.Active) is not { } missile)
        {
            ExitStatus();
        }
        else if (EnemyInRange is { } enemy && !enemy.CharacterDamageBridge.IsPredictDead())
        {
            missile.Active = false;
            GamePlayHelper.Shoot(bullet, LoadDamage(enemy), missile.WorldPosition);
        }
    }

    /// <summary>
    /// Adds a waiting projectile that points outward, at an angle in degrees clockwise from the right.
    /// </summary>
    protected void AddMissile(float angle, float radius)
    {
        var (y, x) = MathF.SinCos(angle * (MathF.PI / 180));
        var visual = new EffectVisual(missileDrawing) { Direction = angle };
        visual.Figure.Hide("trail");
        missiles.Add(MissileRoot.Add(new SceneObject { Position = new Vector2(x, y) * radius, Components = [visual] }));
    }
}
