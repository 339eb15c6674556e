using Gameplay.Mode;

[assembly: ActivityView<ActivityCampaignDefeated>(ActivityType.activity_campaign_defeated)]

namespace UI;

/// <summary>Says that a battle is lost, because the hero is dead or the time for the boss is over.</summary>
public sealed class ActivityCampaignDefeated() : ActivityCampaignResult(ActivityType.activity_campaign_defeated)
{
    public override IReadOnlyList<Sample> Samples => [new("lost") { Seconds = 0.5 }];

    private static string Reason => Text(
        ManagerModeBase.Instance?.Player is { } hero && !hero.CharacterStatsBridge.IsDead()
            ? LocalizeConstant.TIME_OUT
            : LocalizeConstant.YOU_HAVE_BEEN_DEFEATED);

    protected override Node Build() => MakeBanner(
        new Banner(Text(LocalizeConstant.LOSE), isGrey: true) { CoversBattleOnly = true, Anchor = Anchor.FillTop }, Reason, 38,
        SideButtonColumns.SideWidth);
}
