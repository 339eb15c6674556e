/*
 * Flies a pooled projectile from its launch to a hit, an explosion or a timeout. Launch derives
 * duration, gravity and velocity from the object's current position and depth, so the object must
 * be placed before the call. PhysicsStep then moves it, and a hit comes either from the
 * DamageDetector's event or from the step's own check that the target was reached; both go through
 * Hit. Disabled settles the damage that Launch announced and clears the state for the next use.
 */
using Character.Message;
using Gameplay;
using Pool;

namespace Character;

/// <summary>
/// A projectile. It hits when it touches its target, and at the latest when it has passed it. Without a target, it hits
/// the first enemy that it touches. Some kinds instead explode at the position at which they were aimed.
/// </summary>
public sealed class Bullet(BulletCsv kind, EffectVisual[] visuals) : Component, IPhysicsStep
{
    // Seconds after which a projectile hits its target at the latest. Without a target, it is removed.
    private const double MaxFlightTime = 3;

    private EffectVisual visual = visuals[0];
    private DamageTransfer hit;
    private Vector2 targetPosition;
    private Vector2 velocity;
    private float gravity;
    private float depthSpeed;
    private double arrivalTime;
    /// <summary>
    /// Holds the flight limit after the launch, and the end of the sticking time once the
    /// projectile is stuck.
    /// </summary>
    private double endTime;
    private Vector2 stuckOffset;
    private bool isStuck;

    private bool Explodes => kind.Blast.Length > 0;

    /// <summary>
    /// Y grows downward from the ground at 0. The velocity must point down too, so a projectile
    /// that starts below 0 and still rises has not landed.
    /// </summary>
    private bool HasLanded => Object.Position.Y > 0 && velocity.Y > 0;

    /// <summary>Launches the projectile at the target of a hit.</summary>
    public void Launch(DamageTransfer damageTransfer) => Launch(
        damageTransfer, damageTransfer.SpecificTarget!.HitPosition, damageTransfer.SpecificTarget.Object.Depth);

    /// <summary>Launches the projectile at a position.</summary>
    public void Launch(DamageTransfer damageTransfer, Vector2 to, float depth)
    {
        hit = damageTransfer;
        targetPosition = to;
        var offset = to - Object.Position;
        (var seconds, gravity) = kind.Path.GetFlight(offset, kind.Speed);
        arrivalTime = Clock.Time + seconds;
        endTime = Clock.Time + MaxFlightTime;
        // Solves offset = velocity * t + gravity * t² / 2 for the velocity. An arc of height 1
        // over offset (4, 0) at speed 8 takes 0.5 s with gravity 32, which gives (8, -8) and a
        // peak at Y = -1 after 0.25 s.
        velocity = (offset / seconds) - new Vector2(0, gravity * seconds / 2);
        depthSpeed = (depth - Object.Depth) / seconds;
        Rotate();
        if (!Explodes)
        {
            hit.SpecificTarget?.CharacterDamageBridge.OnDamageComingPredict(hit);
        }
    }

    void IPhysicsStep.PhysicsStep()
    {
        if (isStuck)
        {
            StickToTarget();
            return;
        }

        // The half step of gravity makes the movement exact for constant acceleration, so the path
        // meets the target whatever the step length is.
        Object.Position += (velocity + new Vector2(0, gravity * Clock.StepSeconds / 2)) * Clock.StepSeconds;
        Object.Depth += depthSpeed * Clock.StepSeconds;
        velocity.Y += gravity * Clock.StepSeconds;
        Rotate();
        if (Explodes)
        {
            if (Clock.Time >= arrivalTime)
            {
                GameplayCamera.Shake(kind.Shake);
                // Uses the aimed position, because the last step usually ends a little beyond it.
                GamePlayHelper.CreateExplosion(kind.Blast, hit, targetPosition, Object.Depth);
                DeSpawn();
            }

            return;
        }

        if (hit.SpecificTarget is { } target && !hit.HasLostTarget && HasReached(target))
        {
            Hit(target);
        }

        // Hit may have despawned the object just above, and then it must not be despawned again.
        if (IsEnabled && (HasLanded || Clock.Time >= endTime))
        {
            if (HasLanded)
            {
                ShowImpact();
            }

            DeSpawn();
        }
    }

    protected override void Created()
    {
        if (Object.Get<DamageDetector>() is { } detector)
        {
            detector.OnEnterActionEvent += Hit;
        }

        WorldMessenger.Sub<DeSpawnAllCharacter>(DeSpawn).AddTo(this);
    }

    protected override void Enabled()
    {
        if (visuals.Length > 1)
        {
            visual.IsOn = false;
            visual = visuals[Game.VisualRandom.Next(visuals.Length)];
            visual.IsOn = true;
        }
    }

    protected override void Disabled()
    {
        if (!isStuck)
        {
            // A stuck projectile already reported its damage in Hit. This must run before the hit
            // is cleared below.
            ReportDamageLanded();
        }

        hit = default;
        isStuck = false;
    }

    private void ReportDamageLanded()
    {
        if (!Explodes && hit is { SpecificTarget: { } target, HasLostTarget: false })
        {
            target.CharacterDamageBridge.OnDamageLanded(hit);
        }
    }

    /// <summary>
    /// The product is negative once the target lies behind: target at X 5, projectile at 5.2 and
    /// velocity 8 give -1.6.
    /// </summary>
    private bool HasReached(CharacterBridge target) => HasLanded || Clock.Time >= endTime ||
        (target.Object.Position.X - Object.Position.X) * velocity.X < 0;

    private void Hit(CharacterBridge target)
    {
        // If the fighter doesn't take the damage, the projectile flies on.
        if (isStuck || !target.CharacterDamageBridge.TakeDamage(hit))
        {
            return;
        }

        GamePlayHelper.PlaySound(kind.Sound);
        GameplayCamera.Shake(kind.Shake);
        ShowImpact();
        // Only the intended target can hold the projectile, so StickToTarget can rely on
        // SpecificTarget being set.
        if (kind.StickTime > 0 && hit.SpecificTarget == target)
        {
            ReportDamageLanded();
            isStuck = true;
            stuckOffset = Object.Position - target.Object.Position;
            endTime = Clock.Time + kind.StickTime;
        }
        else
        {
            DeSpawn();
        }
    }

    // The projectile sticks in its target and moves with it, until its time is over or the target dies.
    private void StickToTarget()
    {
        var target = hit.SpecificTarget!;
        if (Clock.Time >= endTime || hit.HasLostTarget || target.CharacterStatsBridge.IsDead())
        {
            DeSpawn();
        }
        else
        {
            Object.Position = target.Object.Position + stuckOffset;
        }
    }

    private void ShowImpact() =>
        GamePlayHelper.ShowEffect(kind.Impact, hit.SourceDamage, Object.Position, kind.ImpactSize);

    private void DeSpawn() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    private void Rotate()
    {
        if (kind.Spin != 0)
        {
            Object.Rotation += kind.Spin * MathF.Sign(velocity.X) * Clock.StepSeconds;
        }
        else
        {
            // In degrees: velocity (8, -8) gives -45, which points up and to the right.
            visual.Direction = MathF.Atan2(velocity.Y, velocity.X) * (180 / MathF.PI);
        }
    }
}
