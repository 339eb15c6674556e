using System.Numerics;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// A running animation of an object. Its steps follow one another in the order in which they were added.
/// </summary>
/// <remarks>
/// Several animations of one object run side by side; where two change the same property, the one that begins later
/// ends the other. All of them end when the object is switched off: a node of the interface then takes the final
/// values, or the first ones if the animation was to be repeated. An object that isn't active when the next frame comes
/// takes the final values at once. Nodes are animated in real time, all else with the speed of the game.
/// </remarks>
public readonly struct Tween
{
    private readonly TweenRun? run;
    private readonly long number;

    internal Tween(TweenRun run)
    {
        this.run = run;
        number = run.Number;
    }

    public bool IsRunning => run is not null && run.Number == number && !run.IsStopped;

    /// <summary>Moves the object to a place in its parent's space; a node, to a shift from its place in the layout.</summary>
    public Tween SlideTo(Vector2 position, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Position, seconds, ease) { To = new Vector4(position, 0, 0) });

    public Tween ScaleTo(float scale, float seconds, Ease ease = Ease.Smooth) =>
        ScaleTo(new Vector2(scale), seconds, ease);

    public Tween ScaleTo(Vector2 scale, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Scale, seconds, ease) { To = new Vector4(scale, 0, 0) });

    /// <summary>Turns the object to so many degrees, also more than once around.</summary>
    public Tween TurnTo(float degrees, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Rotation, seconds, ease) { To = new Vector4(degrees) });

    /// <summary>Fades the object to an opacity: a node with all below it, other objects with their own visuals.</summary>
    public Tween FadeTo(float alpha, float seconds, Ease ease = Ease.Smooth) =>
        Add(new TweenStep(TweenKind.Alpha, seconds, ease) { To = new Vector4(alpha) });

    /// <summary>Calls back in each frame with a number on its way from one value to another.</summary>
    public Tween Run(float from, float to, float seconds, Action<float> set, Ease ease = Ease.Smooth) => Add(
        new TweenStep(TweenKind.Number, seconds, ease) { From = new Vector4(from), To = new Vector4(to), Set = set });

    /// <summary>Waits before the next step.</summary>
    public Tween Delay(float seconds) => Add(new TweenStep(TweenKind.Delay, seconds, Ease.Linear));

    /// <summary>
    /// Repeats the animation, so that it runs this many times in all. To and fro: every second time runs backwards.
    /// </summary>
    public Tween Loop(bool toAndFro = false, int times = int.MaxValue)
    {
        if (IsRunning)
        {
            run!.TimesLeft = times - 1;
            run.IsPingPong = toAndFro;
        }

        return this;
    }

    /// <summary>Calls back when the animation has come to its end, but not if it was stopped before.</summary>
    public Tween Then(Action done)
    {
        if (IsRunning)
        {
            run!.Completed += done;
        }

        return this;
    }

    /// <summary>Chooses the clock it runs on.</summary>
    public Tween OnRealTime(bool realTime = true)
    {
        if (IsRunning)
        {
            run!.Begin(realTime);
        }

        return this;
    }

    /// <summary>Ends it where it is.</summary>
    public void Stop()
    {
        if (IsRunning)
        {
            run!.IsStopped = true;
        }
    }

    /// <summary>Lets callers await the end of the animation, which also comes if it is stopped early.</summary>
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
