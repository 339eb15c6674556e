namespace ScreenNavigator;

/// <summary>A whole view that opens and closes as one: a screen, a modal, an activity or a sheet.</summary>
/// <remarks>
/// A new one is a class with a Build that gives its tree, and one line above it that the compiler checks:
/// <c>[assembly: ModalView&lt;ModalSetting&gt;(ModalType.modal_setting)]</c>. Its calls come in this order: Build,
/// Created, Initialize, those around its coming and going, Destroyed. Subscriptions added to it end with it.
/// </remarks>
public abstract class View : Box
{
    /// <summary>States in which developers look at it.</summary>
    public virtual IReadOnlyList<Sample> Samples => [];

    /// <summary>What its opener gave. Build may rely on it: <c>Args is [ModalConfirmData data]</c>.</summary>
    protected internal object[] Args { get; internal set; } = [];

    /// <summary>How it appears.</summary>
    protected virtual Transition Coming => Transition.FadeIn;

    /// <summary>How it disappears.</summary>
    protected virtual Transition Going => Transition.FadeOut;

    /// <summary>Makes its tree, once.</summary>
    protected abstract override Node Build();

    /// <summary>Called once when it stands, before it is shown.</summary>
    public virtual void Initialize(object[] args)
    {
    }

    internal virtual Task Come(bool playAnimation) => Move(this, Coming, playAnimation);

    internal virtual Task Go(bool playAnimation) => Move(this, Going, playAnimation);

    private protected static Task Move(Node node, Transition transition, bool playAnimation)
    {
        if (playAnimation)
        {
            return transition.Play(node);
        }

        transition.End(node);
        return Task.CompletedTask;
    }
}
