using Engine;
using ScreenNavigator;
using UI;
using UI.Model;

[assembly: ActivityView<ActivitySplashArt>(ActivityType.activity_splash_art)]

namespace UI.Model;

/// <summary>The first picture: the valley, its heroes and the name of the game.</summary>
public sealed class ActivitySplashArt : Activity
{
    protected override Transition Going => Transition.FadeOut with { Seconds = 0.3f };

    protected override Node Build() => new Box
    {
        Children =
        [
            new WindowArea { Children = [new Picture("title/splash") { Anchor = Anchor.Fill, Fit = PictureFit.Cover }] },
            new Picture("title/logo") { Width = 900, Anchor = Anchor.Top, Margin = (0, 150, 0, 0) },
        ],
    };
}
