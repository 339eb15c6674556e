using Pool;
using SkiaSharp;

namespace Skill;

/// <summary>A creature that a skill summons. It appears, attacks when the skill tells it to, and leaves.</summary>
public sealed class Summon(FigureVisual visual) : Component
{
    /// <summary>Seconds that the leaving animation takes.</summary>
    public const float LeaveTime = 0.35f;

    private const string AttackEvent = "attack";

    // A summon behind the hero is drawn paler, so that players don't mistake it for the hero.
    private const float HazeBehindHero = 0.3f;
    private Action? remove;

    /// <summary>Called when an attack hits.</summary>
    public Action? AttackHit { get; set; }

    /// <summary>Plays one attack.</summary>
    /// <param name="speed">Playback speed of the animation.</param>
    public void Attack(float speed = 1)
    {
        visual.Figure.Speed = speed;
        visual.Figure.Play("attack1");
        visual.Figure.Queue("idle");
    }

    /// <summary>Attacks again and again until it leaves.</summary>
    /// <param name="speed">Playback speed of the animation.</param>
    public void AttackRepeatedly(float speed)
    {
        visual.Figure.Speed = speed;
        visual.Figure.Play("attack1", loop: true);
    }

    /// <summary>Detaches the creature from its skill, plays its last animation, and returns it to the pool.</summary>
    public void Leave()
    {
        AttackHit = null;
        Object.Detach();
        visual.Figure.Speed = 1;
        visual.Figure.Play("die").OnEnd(remove ??= () => SingleBehaviour.Of<PoolService>().DeSpawn(Object));
    }

    protected override void Created() => visual.Figure.EventRaised += (_, name) =>
    {
        if (name == AttackEvent)
        {
            AttackHit?.Invoke();
        }
    };

    protected override void Enabled()
    {
        visual.Figure.Reset();
        visual.Figure.Tint = new Tint(SKColors.White) { Haze = visual.Layer == WorldLayer.Back ? HazeBehindHero : 0 };
        visual.Figure.Play("appear");
        visual.Figure.Queue("idle");
    }

    protected override void Disabled() => AttackHit = null;
}
