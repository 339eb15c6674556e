using Engine;
using ScreenNavigator;
using UI;

[assembly: ScreenView<ScreenMainMenu>(ScreenType.screen_main_menu)]

namespace UI;

/// <summary>The screen on which the player is at home.</summary>
public sealed class ScreenMainMenu : Screen
{
    protected override Node Build() => new Box
    {
        Children =
        [
            new Picture("backgrounds/bg2") { Anchor = Anchor.FillTop, Height = 976, Fit = PictureFit.Cover },
            new FigureView("heroes/hero_101") { Height = 340, Anchor = Anchor.Top, Margin = (0, 500, 0, 0) },
        ],
    };
}
