namespace ScreenNavigator;

/// <summary>A window in the middle, above a backdrop that darkens and locks all that lies below.</summary>
public abstract class Modal : Window
{
    // Not fully transparent, because an invisible backdrop would let touches through.
    private static readonly Look Clear = Look.There with { Alpha = 0.01f };
    private static readonly Transition Darken = new(Clear, Look.There, 0.15f);
    private static readonly Transition Lighten = new(Look.There, Look.Gone, 0.13f);

    protected Modal()
    {
        Align = Anchor.Middle;
        Add(Backdrop);
    }

    internal Backdrop Backdrop { get; } = new() { Order = -1 };

    protected override Transition Coming => Transition.PopIn;

    protected override Transition Going => Transition.PopOut;

    internal override Task Come(bool playAnimation) => MoveAll(Darken, Coming, playAnimation);

    internal override Task Go(bool playAnimation) => MoveAll(Lighten, Going, playAnimation);

    // The backdrop only fades. The content that Build returned also moves.
    private Task MoveAll(Transition backdrop, Transition content, bool playAnimation)
    {
        Alpha = 1;
        return Task.WhenAll(Move(Backdrop, backdrop, playAnimation), Move(Nodes[0], content, playAnimation));
    }
}
