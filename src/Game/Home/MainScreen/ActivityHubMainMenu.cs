using Ads;
using Skill;
using Tutorial;

[assembly: ActivityView<ActivityHubMainMenu>(ActivityType.activity_hub_main_menu)]

namespace UI;

/// <summary>The displays around every battle: the player and the currencies above it, the skills below it.</summary>
public sealed class ActivityHubMainMenu : Activity, IUpdate
{
    // The distance of the skills from the lower edge. The quest and the menu are below them.
    private const float SkillsBottom = 316;

    private readonly MainCurrencyUI currencies = new() { Anchor = Anchor.TopLeft, Margin = (434, 35, 0, 0) };

    private readonly X2SpeedAdsUI x2SpeedBtn = new() { Anchor = Anchor.BottomRight, Margin = (0, 0, 20, SkillsBottom) };
    private readonly Box skills = new();

    /// <summary>Shows the pointing hand at the button for double speed.</summary>
    public void ShowTutorialHandAtX2Speed() => TutorialHand.PointAt(this, x2SpeedBtn, TutorialHandDirection.left_down);

    public void HideTutorialHand() => TutorialHand.Hide(this);

    // Without the menu below them, the skills move down together with the panel behind them.
    public void Update() =>
        skills.Position = new Vector2(0, Math.Max(0, Board.TopAt(Game.World.Camera.GroundLine) - Board.DefaultTop));

    protected override Node Build()
    {
        skills.Add(new SkillBarUI { Anchor = Anchor.BottomLeft, Margin = (22, 0, 0, SkillsBottom) });
        skills.Add(x2SpeedBtn);
        var content = new Box
        {
            Children =
            [
                new Board(),
                new PlayerInfoUI { Anchor = Anchor.TopLeft, Margin = (11, 11, 0, 0) },
                currencies,
                skills,
            ],
        };
        MessengerExtension.Sub(this, MessageId.turn_off_hub_ui, _ => content.Active = false);
        return content;
    }
}
