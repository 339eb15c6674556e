namespace ScreenNavigator;

/// <summary>A stack of modals. All of them are visible, but only the uppermost darkens what lies below it.</summary>
public sealed class ModalContainer : WindowContainer<ModalType, Modal>
{
    private const float FadeTime = 0.13f;
    private const double TimeToSee = 0.6;

    /// <summary>Opens a modal above the others. The task ends when it has appeared.</summary>
    /// <param name="type">The key of the modal.</param>
    /// <param name="playAnimation">Whether it appears with an animation.</param>
    /// <param name="closeWhenClickOnBackdrop">Whether a tap beside it closes it.</param>
    /// <param name="backdropAlpha">The opacity of the backdrop.</param>
    /// <param name="args">The arguments for the modal.</param>
    public Task Push(ModalType type, bool playAnimation = true, bool closeWhenClickOnBackdrop = true,
        float backdropAlpha = 0.7f, params object[] args) => Open(type, playAnimation, args, modal =>
    {
        modal.Backdrop.Fill = modal.Backdrop.Fill.WithAlpha((byte)MathF.Round(backdropAlpha * 255));

        // Rewards, news and questions may open by themselves. For a moment, a tap beside them does not close them: it
        // may have been meant for what was there before.
        var seen = Views.Find(type) is { IsQueued: true } ? Game.Current.Clock.RealTime + TimeToSee : 0;
        modal.Backdrop.Clicked = closeWhenClickOnBackdrop ? () => PopOnceSeen(seen) : null;
    });

    // Not fully transparent, because an invisible backdrop would let touches through.
    protected override Task Cover(Modal? window, bool playAnimation) => Fade(window, 0.01f);

    protected override Task Uncover(Modal? window, bool playAnimation) => Fade(window, 1);

    private static Task Fade(Modal? window, float alpha)
    {
        window?.Backdrop.Animate().OnRealTime().FadeTo(alpha, FadeTime);
        return Task.CompletedTask;
    }

    private void PopOnceSeen(double time)
    {
        if (Game.Current.Clock.RealTime >= time)
        {
            Pop().Forget();
        }
    }
}
