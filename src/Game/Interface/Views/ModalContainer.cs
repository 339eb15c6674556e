namespace ScreenNavigator;

/// <summary>A stack of modals. All of them can be seen; only the uppermost darkens what lies below it.</summary>
public sealed class ModalContainer : WindowContainer<ModalType, Modal>
{
    private const float FadeTime = 0.13f;
    private const double TimeToSee = 0.6;

    /// <summary>Opens a modal above the others. Ends when it has come.</summary>
    /// <param name="type">The key of the modal.</param>
    /// <param name="playAnimation">Whether it takes its time.</param>
    /// <param name="closeWhenClickOnBackdrop">Whether a tap beside it closes it.</param>
    /// <param name="backdropAlpha">How dark it gets below.</param>
    /// <param name="args">What the modal is given.</param>
    public Task Push(ModalType type, bool playAnimation = true, bool closeWhenClickOnBackdrop = true,
        float backdropAlpha = 0.7f, params object[] args) => Open(type, playAnimation, args, modal =>
    {
        modal.Backdrop.Fill = modal.Backdrop.Fill.WithAlpha((byte)MathF.Round(backdropAlpha * 255));

        // What tells of a reward or asks comes by itself. A tap that was meant for what lay there before must not end it unseen.
        var seen = Views.Find(type) is { Waits: true } ? Game.Current.Clock.RealTime + TimeToSee : 0;
        modal.Backdrop.Clicked = closeWhenClickOnBackdrop ? () => PopOnceSeen(seen) : null;
    });

    // Never wholly clear: it still keeps touches from what lies below.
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
