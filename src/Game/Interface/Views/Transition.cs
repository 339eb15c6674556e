namespace ScreenNavigator;

/// <summary>The animation with which a view appears or disappears. It does not depend on the game's speed.</summary>
public sealed record Transition(TransitionState From, TransitionState To, float Seconds, Ease Ease = Ease.Smooth)
{
    public static readonly Transition FadeIn = new(TransitionState.Hidden, TransitionState.Visible, 0.15f);
    public static readonly Transition FadeOut = new(TransitionState.Visible, TransitionState.Hidden, 0.12f);
    public static readonly Transition PopIn = new(TransitionState.Hidden with { Scale = 0.85f }, TransitionState.Visible, 0.22f, Ease.Back);
    public static readonly Transition PopOut = new(TransitionState.Visible, TransitionState.Hidden with { Scale = 0.9f }, 0.13f, Ease.In);

    /// <summary>Plays the animation. The task ends with it.</summary>
    public async Task Play(Node node)
    {
        Show(node, From);
        var fade = node.Animate().FadeTo(To.Alpha, Seconds, Ease.Out);
        var size = node.Animate().ScaleTo(To.Scale, Seconds, Ease);
        var slide = node.Animate().MoveTo(To.Offset, Seconds, Ease);
        await fade;
        await size;
        await slide;
        Show(node, To);
    }

    /// <summary>Brings the node into its last state without an animation.</summary>
    public void SkipToEnd(Node node) => Show(node, To);

    private static void Show(Node node, TransitionState state)
    {
        node.Alpha = state.Alpha;
        node.Scale = new Vector2(state.Scale);
        node.Position = state.Offset;
    }
}
