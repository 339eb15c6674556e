[assembly: ActivityView<ActivityCampaignWin>(ActivityType.activity_campaign_win)]

namespace UI;

/// <summary>The boss of a stage has fallen.</summary>
public sealed class ActivityCampaignWin() : ActivityCampaignResult(ActivityType.activity_campaign_win)
{
    public override IReadOnlyList<Sample> Samples => [new("won") { Seconds = 0.5 }];

    protected override Node Build() => new Box
    {
        Children =
        [
            new Confetti { Anchor = Anchor.FillTop },
            new Banner(Text(LocalizeConstant.CLEAR)) { Anchor = Anchor.FillTop, Margin = (0, 300, 0, 0) },
        ],
    };
}
