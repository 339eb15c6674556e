namespace ScreenNavigator;

/// <summary>The base class of all screens, sheets, modals and activities.</summary>
/// <remarks>
/// To add a view, write a class whose Build returns its nodes, and register it with one line above the class:
/// <c>[assembly: ModalView&lt;ModalSetting&gt;(ModalType.modal_setting)]</c>. Its methods are called in this order:
/// Build, Created, Initialize, those for appearing and disappearing, Destroyed. Subscriptions that are added to a view
/// end with it.
/// </remarks>
public abstract class View : Box
{
    /// <summary>Examples of the view for developers.</summary>
    public virtual IReadOnlyList<Sample> Samples => [];

    /// <summary>The arguments from its opener. Build can use them: <c>Args is [ModalConfirmData data]</c>.</summary>
    protected internal object[] Args { get; internal set; } = [];

    /// <summary>The animation with which the view appears.</summary>
    protected virtual Transition EnterTransition => Transition.FadeIn;

    /// <summary>The animation with which the view disappears.</summary>
    protected virtual Transition ExitTransition => Transition.FadeOut;

    /// <summary>Creates the content of the view. Called once.</summary>
    protected abstract override Node Build();

    /// <summary>Called once, after <see cref="Build"/> and before the view appears.</summary>
    public virtual void Initialize(object[] args)
    {
    }

    internal virtual Task Appear(bool playAnimation) => PlayTransition(this, EnterTransition, playAnimation);

    internal virtual Task Disappear(bool playAnimation) => PlayTransition(this, ExitTransition, playAnimation);

    private protected static Task PlayTransition(Node node, Transition transition, bool playAnimation)
    {
        if (playAnimation)
        {
            return transition.Play(node);
        }

        transition.SkipToEnd(node);
        return Task.CompletedTask;
    }
}
