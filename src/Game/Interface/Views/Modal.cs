namespace ScreenNavigator;

/// <summary>A view in the middle of the window, above a backdrop that darkens and blocks all views below it.</summary>
public abstract class Modal : Window
{
    // The backdrop is not fully transparent, because an invisible one would let clicks through.
    private static readonly TransitionState AlmostHidden = TransitionState.Visible with { Alpha = 0.01f };
    private static readonly Transition Darken = new(AlmostHidden, TransitionState.Visible, 0.15f);
    private static readonly Transition Lighten = new(TransitionState.Visible, TransitionState.Hidden, 0.13f);

    protected Modal()
    {
        Align = Anchor.Middle;
        Add(Backdrop);
    }

    internal Backdrop Backdrop { get; } = new() { Order = -1 };

    protected override Transition EnterTransition => Transition.PopIn;

    protected override Transition ExitTransition => Transition.PopOut;

    internal override Task Appear(bool playAnimation) => PlayTransitions(Darken, EnterTransition, playAnimation);

    internal override Task Disappear(bool playAnimation) => PlayTransitions(Lighten, ExitTransition, playAnimation);

    // The backdrop only fades. The content that Build returned can also change its size.
    private Task PlayTransitions(Transition backdrop, Transition content, bool playAnimation)
    {
        Alpha = 1;
        return Task.WhenAll(PlayTransition(Backdrop, backdrop, playAnimation), PlayTransition(Nodes[0], content, playAnimation));
    }
}
