namespace ScreenNavigator;

/// <summary>A stack of modals. All of them are visible, but only the uppermost darkens the views below it.</summary>
public sealed class ModalContainer : WindowContainer<ModalType, Modal>
{
    private const float FadeTime = 0.13f;
    private const double BackdropClickDelay = 0.6;

    /// <summary>Opens a modal above the others. The task ends when it has appeared.</summary>
    /// <param name="type">The key of the modal.</param>
    /// <param name="playAnimation">Whether it appears with an animation.</param>
    /// <param name="closeWhenClickOnBackdrop">Whether a click beside the modal closes it.</param>
    /// <param name="backdropAlpha">The opacity of the backdrop.</param>
    /// <param name="args">The arguments for the modal.</param>
    public Task Push(ModalType type, bool playAnimation = true, bool closeWhenClickOnBackdrop = true,
        float backdropAlpha = 0.7f, params object[] args) => Open(type, playAnimation, args, modal =>
    {
        modal.Backdrop.Fill = modal.Backdrop.Fill.WithAlpha((byte)MathF.Round(backdropAlpha * 255));

        // Queued modals (rewards, news and questions) may open without a click. For a moment, a click beside them does
        // not close them: it may have been meant for the view that was visible before.
        var earliestCloseTime = Views.Find(type) is { IsQueued: true } ? Game.Current.Clock.RealTime + BackdropClickDelay : 0;
        modal.Backdrop.Clicked = closeWhenClickOnBackdrop ? () => PopIfAfter(earliestCloseTime) : null;
    });

    // The backdrop is not fully transparent, because an invisible one would let clicks through.
    protected override Task Cover(Modal? modal, bool playAnimation) => FadeBackdrop(modal, 0.01f);

    protected override Task Uncover(Modal? modal, bool playAnimation) => FadeBackdrop(modal, 1);

    private static Task FadeBackdrop(Modal? modal, float alpha)
    {
        modal?.Backdrop.Animate().UseRealTime().FadeTo(alpha, FadeTime);
        return Task.CompletedTask;
    }

    private void PopIfAfter(double earliestTime)
    {
        if (Game.Current.Clock.RealTime >= earliestTime)
        {
            Pop().Forget();
        }
    }
}
