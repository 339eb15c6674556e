using Character.Message;
using Gameplay;
using Pool;

namespace Character;

/// <summary>The moon that the skill of hero 111 throws. It flies along the road and hits all enemies there.</summary>
public sealed class Player111SkillProjectile : Component, IPhysicsStep
{
    private const float MoveSpeed = 11;
    private const int HeroId = 111;

    // Seconds after which the moon is out of view and can be removed.
    private const double LifeTime = 1.4;
    private readonly Action deSpawn;
    private DamageTransfer damageTransfer;
    private int direction;

    public Player111SkillProjectile() => deSpawn = DeSpawn;

    public static SceneObject Build() => new("Moon")
    {
        Components =
        [
            new EffectVisual("skills/hero_111_projectile"), HitArea.CreateForProjectile(radius: 0.9f), new DamageDetector(),
            new Player111SkillProjectile(),
        ],
    };

    /// <summary>Starts the flight. The direction is 1 for right and -1 for left.</summary>
    public void InitData(DamageTransfer hit, int direction)
    {
        (damageTransfer, this.direction) = (hit, direction);
        Object.Get<EffectVisual>()!.Direction = direction > 0 ? 0 : 180;
        After(LifeTime, deSpawn);
    }

    void IPhysicsStep.PhysicsStep() => Object.Position += new Vector2(direction * MoveSpeed * Clock.StepSeconds, 0);

    protected override void Created()
    {
        Object.Get<DamageDetector>()!.OnEnterActionEvent += target =>
        {
            if (target.CharacterDamageBridge.TakeDamage(damageTransfer))
            {
                GamePlayHelper.ShowEffect("skills/hero_111_hit", target.HitPosition, target.Object.Depth, size: 0.7f);
            }
        };
        MessengerExtension.Sub(this, MessageId.hero_skill_force_end, hero =>
        {
            if (hero.Equals(HeroId))
            {
                DeSpawn();
            }
        });
        WorldMessenger.Sub<DeSpawnAllCharacter>(deSpawn).AddTo(this);
    }

    private void DeSpawn() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);
}
