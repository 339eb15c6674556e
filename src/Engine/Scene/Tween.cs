using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A running animation of an object. Its steps follow one another in the order in which they were added.
/// </summary>
/// <remarks>
/// Several animations of one object can run at the same time. If two change the same property, the one that begins
/// later stops the other. All of them end when the object is switched off: a node of the interface then gets the final
/// values, or the first ones if the animation was to be repeated. An object that is not active when the animations of
/// the frame run gets the final values at once. Nodes are animated in real time, and other objects at the speed of the
/// game.
/// </remarks>
public readonly struct Tween
{
    private readonly TweenRun? run;
    private readonly long useNumber;

    internal Tween(TweenRun run)
    {
        this.run = run;
        useNumber = run.UseNumber;
    }

    public bool IsRunning => run is not null && run.UseNumber == useNumber && !run.IsStopped;

    /// <summary>Animates the position. For a node, that is an offset from its position in the layout.</summary>
    public Tween MoveTo(Vector2 position, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Position, seconds, ease) { To = new Vector4(position, 0, 0) });

    public Tween ScaleTo(float scale, float seconds, Ease ease = Ease.Smooth) =>
        ScaleTo(new Vector2(scale), seconds, ease);

    public Tween ScaleTo(Vector2 scale, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Scale, seconds, ease) { To = new Vector4(scale, 0, 0) });

    /// <summary>Animates the rotation to an angle in degrees, which can be more than a full turn.</summary>
    public Tween RotateTo(float degrees, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Rotation, seconds, ease) { To = new Vector4(degrees) });

    /// <summary>Animates the opacity of a node with all below it, or of the visuals of another object.</summary>
    public Tween FadeTo(float alpha, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Alpha, seconds, ease) { To = new Vector4(alpha) });

    /// <summary>Animates a number, and calls back with its value in each frame.</summary>
    public Tween Run(float from, float to, float seconds, Action<float> set, Ease ease = Ease.Smooth) => Add(
        new TweenStep(TweenKind.Number, seconds, ease) { From = new Vector4(from), To = new Vector4(to), Set = set });

    /// <summary>Waits before the next step.</summary>
    public Tween Delay(float seconds) => Add(new TweenStep(TweenKind.Delay, seconds, Ease.Linear));

    /// <summary>
    /// Repeats the animation.
    /// </summary>
    /// <param name="toAndFro">Whether every second time runs backwards.</param>
    /// <param name="times">How often the animation runs in all.</param>
    public Tween Loop(bool toAndFro = false, int times = int.MaxValue)
    {
        if (IsRunning)
        {
            run!.CyclesLeft = times - 1;
            run.IsPingPong = toAndFro;
        }

        return this;
    }

    /// <summary>Sets a callback for the end of the animation. It is not called if the animation is stopped.</summary>
    public Tween Then(Action callback)
    {
        if (IsRunning)
        {
            run!.Completed += callback;
        }

        return this;
    }

    /// <summary>Runs the animation in real time, or at the speed of the game.</summary>
    public Tween UseRealTime(bool realTime = true)
    {
        if (IsRunning)
        {
            run!.SetClock(realTime);
        }

        return this;
    }

    /// <summary>Stops the animation. The object keeps its present values.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            run!.IsStopped = true;
        }
    }

    /// <summary>Lets callers await the end of the animation, also if that is stopped early.</summary>
    public Awaiter GetAwaiter() => new(this);

    private Tween Add(in TweenStep step)
    {
        if (IsRunning)
        {
            run!.Add(step);
        }

        return this;
    }

    public readonly struct Awaiter : INotifyCompletion
    {
        private readonly Tween tween;

        internal Awaiter(Tween tween) => this.tween = tween;

        public bool IsCompleted => !tween.IsRunning;

        public void OnCompleted(Action continuation) => tween.run!.Ended += continuation;

        public void GetResult()
        {
        }
    }
}
