using Engine;
using ScreenNavigator;
using UI;

[assembly: ScreenView<ScreenMainMenu>(ScreenType.screen_main_menu)]

namespace UI;

/// <summary>The screen on which the player is at home. The battle is seen through it.</summary>
public sealed class ScreenMainMenu : Screen
{
    protected override Node Build() => new Box();
}
