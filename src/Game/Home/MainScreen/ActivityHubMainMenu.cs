using Ads;
using Skill;

[assembly: ActivityView<ActivityHubMainMenu>(ActivityType.activity_hub_main_menu)]

namespace UI;

/// <summary>What lies around every battle: who plays and what they own above it, a board for the skills below it.</summary>
public sealed class ActivityHubMainMenu : Activity
{
    private readonly MainCurrencyUI currencies = new() { Anchor = Anchor.TopLeft, Margin = (434, 35, 0, 0) };

    private readonly X2SpeedAdsUI x2SpeedBtn = new() { Anchor = Anchor.TopRight, Margin = (0, 1492, 20, 0) };

    protected override Node Build()
    {
        var objectsTurnOff = new Box
        {
            Children =
            [
                new Board(),
                new PlayerInfoUI { Anchor = Anchor.TopLeft, Margin = (11, 11, 0, 0) },
                currencies,
                new SkillBarUI { Anchor = Anchor.TopLeft, Margin = (22, 1492, 0, 0) },
                x2SpeedBtn,
            ],
        };
        MessengerExtension.Sub(this, MessageId.turn_off_hub_ui, _ => objectsTurnOff.Active = false);
        return objectsTurnOff;
    }
}
