namespace UI;

/// <summary>
/// Restarts an animation each time the component's node is shown. The animated node appears two frames later, and the
/// animation begins with it.
/// </summary>
/// <param name="target">The animated node.</param>
/// <param name="tweenAnimation">Starts the animation.</param>
public sealed class TweenReset(Node target, Func<Node, Tween> tweenAnimation) : Component
{
    private Tween runningTween;

    public void RestartTween()
    {
        runningTween.Stop();
        StartCoroutine(ShowAndAnimate());
    }

    /// <summary>Hides the animated node until the next restart.</summary>
    public void Reset() => target.Active = false;

    protected override void Enabled() => RestartTween();

    private IEnumerator<Wait> ShowAndAnimate()
    {
        yield return Wait.Frame;
        yield return Wait.Frame;
        target.Active = true;

        // Not before, because an animation of an inactive node ends at once.
        runningTween = tweenAnimation(target);
    }
}
