namespace ScreenNavigator;

/// <summary>A stack of screens, of which only the uppermost is active.</summary>
public sealed class ScreenContainer : WindowContainer<ScreenType, Screen>
{
    /// <summary>Opens a screen above the present one, which is hidden. The task ends when it has appeared.</summary>
    public Task Push(ScreenType type, bool playAnimation = true, params object[] args) =>
        Open(type, playAnimation, args);

    protected override async Task Cover(Screen? window, bool playAnimation)
    {
        if (window is not null)
        {
            await window.Disappear(playAnimation);
            window.Active = false;
        }
    }

    protected override Task Uncover(Screen? window, bool playAnimation)
    {
        if (window is null)
        {
            return Task.CompletedTask;
        }

        window.Active = true;
        return window.Appear(playAnimation);
    }
}
