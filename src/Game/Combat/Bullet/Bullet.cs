/*
 * Flies a pooled shot to its target and deals the damage. Launch sets the course and announces the
 * hit to the target, PhysicsStep moves the shot, and Hit runs on a touch or once the target is
 * passed. Leave hands the object back to the pool, and Disabled closes the announcement made by
 * Launch.
 */
using System.Numerics;
using Character.Message;
using Engine;
using Foundation.Singletons;
using Gameplay;
using Pool;
using PubSub;
using Sound;

namespace Character;

/// <summary>A shot on its way. It hits whom it touches, at the latest when it has passed whom it was meant for.</summary>
public sealed class Bullet(BulletCsv kind) : Component, IPhysicsStep
{
    // What nobody has met by then never will.
    private const double LongestFlight = 3;

    private DamageTransfer hit;
    private Vector2 velocity;
    private float drift;
    private double end;

    /// <summary>Sends it from where it is to the target of a hit.</summary>
    public void Launch(DamageTransfer damageTransfer)
    {
        hit = damageTransfer;
        end = Clock.Time + LongestFlight;
        var target = hit.SpecificTarget!;
        var way = target.ShouldBeHitPos - Object.Position;
        // A thrown shot is timed by its way along the road alone, a straight one by the whole
        // distance. At least one step keeps the divisions below from dividing by zero.
        var seconds = MathF.Max((kind.Gravity > 0 ? MathF.Abs(way.X) : way.Length()) / kind.Speed, Clock.Step);
        // Y grows downwards, so the shot starts with an upward share that gravity uses up on the
        // way. With a way of (6, 0), speed 12 and gravity 20, it takes 0.5 seconds and starts at
        // (12, -5); the fall of 2.5 cancels the rise of 2.5.
        velocity = (way / seconds) - new Vector2(0, kind.Gravity * seconds / 2);
        drift = (target.Object.Depth - Object.Depth) / seconds;
        Turn();
        target.CharacterDamageBridge.OnDamageComingPredict(hit);
    }

    void IPhysicsStep.PhysicsStep()
    {
        // Half a step of gravity is added because the speed changes during the step. This keeps
        // the arc exact, so that it meets the point Launch aimed at.
        Object.Position += (velocity + new Vector2(0, kind.Gravity * Clock.Step / 2)) * Clock.Step;
        Object.Depth += drift * Clock.Step;
        velocity.Y += kind.Gravity * Clock.Step;
        Turn();
        if (hit.SpecificTarget is { } target && !hit.HasLostTarget)
        {
            var left = target.Object.Position.X - Object.Position.X;
            // The product is not positive once the target is level with the shot or behind it: 0.2
            // behind at speed 12 gives -2.4.
            if (left * velocity.X <= 0 || Clock.Time >= end)
            {
                Hit(target);
            }
        }
        else if (Clock.Time >= end || Object.Position.Y > 0)
        {
            Leave();
        }
    }

    protected override void Created()
    {
        Object.Get<DamageDetector>()!.OnEnterActionEvent += Hit;
        WorldMessenger.Sub<DeSpawnAllCharacter>(Leave).AddTo(this);
    }

    protected override void Disabled()
    {
        if (hit is { SpecificTarget: { } target, HasLostTarget: false })
        {
            target.CharacterDamageBridge.OnDamageCame(hit);
        }

        // Forgets the hit, so that the object does not report it again when it is next disabled.
        hit = default;
    }

    private void Hit(CharacterBridge target)
    {
        // If the damage is not taken, the shot flies on without sound or effect.
        if (target.CharacterDamageBridge.TakeDamage(hit))
        {
            GamePlayHelper.PlaySound(AudioConstant.PUNCH);
            GamePlayHelper.ShowEffect(kind.Impact, hit.SourceDamage, Object.Position);
            Leave();
        }
    }

    private void Leave() => SingleBehaviour.Of<PoolService>().DeSpawn(Object);

    private void Turn()
    {
        if (kind.Spin != 0)
        {
            Object.Rotation += kind.Spin * MathF.Sign(velocity.X) * Clock.Step;
        }
        else
        {
            Object.Get<EffectVisual>()!.Course = MathF.Atan2(velocity.Y, velocity.X) * (180 / MathF.PI);
        }
    }
}
