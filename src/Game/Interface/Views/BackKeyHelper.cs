namespace UI;

/// <summary>The activities that the back key does not close.</summary>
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

    // These activities close by themselves. The back key closes the view below them instead.
    private static readonly ActivityType[] SelfClosingActivities =
        [ActivityType.activity_campaign_win, ActivityType.activity_campaign_defeated];

    public static bool ClosesByItself(ActivityType type) => SelfClosingActivities.Contains(type);

    /// <summary>Whether the back key leaves an activity open.</summary>
    public static bool IsInNotBackKeyActivity(ActivityType type) => NotBackKeyActivity.Contains(type);
}
