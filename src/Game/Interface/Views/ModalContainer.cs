namespace ScreenNavigator;

/// <summary>A stack of modals. All of them are visible, but only the uppermost darkens the views below it.</summary>
public sealed class ModalContainer : WindowContainer<ModalType, Modal>
{
    private const float FadeTime = 0.13f;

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
        modal.Backdrop.Clicked = closeWhenClickOnBackdrop ? () => Pop().Forget() : null;

        // Queued modals (rewards, news and questions) may open without a click.
        modal.Backdrop.IgnoresFirstClicks = Views.Find(type) is { IsQueued: true };
    });

    // The backdrop is not fully transparent, because an invisible one would let clicks through.
    protected override Task Cover(Modal? modal, bool playAnimation) => FadeBackdrop(modal, 0.01f);

    protected override Task Uncover(Modal? modal, bool playAnimation) => FadeBackdrop(modal, 1);

    private static Task FadeBackdrop(Modal? modal, float alpha)
    {
        modal?.Backdrop.Animate().UseRealTime().FadeTo(alpha, FadeTime);
        return Task.CompletedTask;
    }
}
