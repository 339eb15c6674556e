namespace UI;

/// <summary>Begins the motion of something anew each time its own node is shown. It appears once the motion has taken hold.</summary>
/// <param name="target">What moves.</param>
/// <param name="tweenAnimation">Its motion from the beginning.</param>
public sealed class TweenReset(Node target, Func<Node, Tween> tweenAnimation) : Component
{
    private Tween running;

    public void RestartTween()
    {
        running.Stop();
        running = tweenAnimation(target);
        StartRoutine(Show());
    }

    /// <summary>Hides it until the next time.</summary>
    public void Reset() => target.Active = false;

    protected override void Enabled() => RestartTween();

    private IEnumerator<Wait> Show()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        target.Active = true;
    }
}
