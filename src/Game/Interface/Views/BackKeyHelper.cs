namespace UI;

/// <summary>The views that the back key leaves alone.</summary>
public static class BackKeyHelper
{
    private static readonly ActivityType[] NotBackKeyActivity =
    [
        ActivityType.activity_seven_day_login,
        ActivityType.activity_tutorial_dialog,
        ActivityType.activity_start_game,
        ActivityType.activity_story,
        ActivityType.activity_data_conflict_select,
    ];

    // They go by themselves, and hide nothing that could be closed.
    private static readonly ActivityType[] Passing = [ActivityType.activity_campaign_win, ActivityType.activity_campaign_defeated];

    public static bool IsPassing(ActivityType type) => Passing.Contains(type);

    public static bool IsInNotBackKeyActivity(ActivityType type) => NotBackKeyActivity.Contains(type);
}
