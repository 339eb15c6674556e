using Pool;
using SkiaSharp;

namespace Skill;

/// <summary>A creature that a skill has called. It comes, strikes when it is told to, and goes when it is done.</summary>
public sealed class Summon(FigureVisual visual) : Component
{
    /// <summary>The seconds in which it goes.</summary>
    public const float LeaveTime = 0.35f;

    private const string Blow = "attack";

    // A summon behind the hero is drawn paler, so that players don't mistake it for the hero.
    private const float BehindHaze = 0.3f;
    private Action? leave;

    /// <summary>Called when its blow falls.</summary>
    public Action? Struck { get; set; }

    /// <summary>Strikes once.</summary>
    /// <param name="speed">How fast; 1 as drawn.</param>
    public void Attack(float speed = 1)
    {
        visual.Figure.Speed = speed;
        visual.Figure.Play("attack1");
        visual.Figure.Queue("idle");
    }

    /// <summary>Strikes again and again.</summary>
    /// <param name="speed">How fast; 1 as drawn.</param>
    public void AttackOn(float speed)
    {
        visual.Figure.Speed = speed;
        visual.Figure.Play("attack1", loop: true);
    }

    /// <summary>Says goodbye where it is.</summary>
    public void Leave()
    {
        Struck = null;
        Object.Release();
        visual.Figure.Speed = 1;
        visual.Figure.Play("die").OnEnd(leave ??= () => SingleBehaviour.Of<PoolService>().DeSpawn(Object));
    }

    protected override void Created() => visual.Figure.EventRaised += (_, name) =>
    {
        if (name == Blow)
        {
            Struck?.Invoke();
        }
    };

    protected override void Enabled()
    {
        visual.Figure.Reset();
        visual.Figure.Tint = new Tint(SKColors.White) { Haze = visual.Layer == WorldLayer.Back ? BehindHaze : 0 };
        visual.Figure.Play("appear");
        visual.Figure.Queue("idle");
    }

    protected override void Disabled() => Struck = null;
}
