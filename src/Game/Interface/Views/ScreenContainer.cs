namespace ScreenNavigator;

/// <summary>A stack of screens, of which only the uppermost is active.</summary>
public sealed class ScreenContainer : WindowContainer<ScreenType, Screen>
{
    /// <summary>Opens a screen above the present one, which is hidden. The task ends when it has appeared.</summary>
    public Task Push(ScreenType type, bool playAnimation = true, params object[] args) =>
        Open(type, playAnimation, args);

    protected override async Task Cover(Screen? screen, bool playAnimation)
    {
        if (screen is not null)
        {
            await screen.Disappear(playAnimation);
            screen.Active = false;
        }
    }

    protected override Task Uncover(Screen? screen, bool playAnimation)
    {
        if (screen is null)
        {
            return Task.CompletedTask;
        }

        screen.Active = true;
        return screen.Appear(playAnimation);
    }
}
