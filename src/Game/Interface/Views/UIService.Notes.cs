namespace UI;

public static partial class UIService
{
    /// <summary>Shows a short note to the player.</summary>
    public static void ShowToastNotification(string content)
    {
        var notifications = UIController.ActivitiesNotification;
        notifications.Show(ActivityType.activity_toast_notification, playAnimation: false).Forget();
        notifications.Find<ActivityToastNotification>()?.ShowToastNotification(content);
    }

    /// <summary>Tells the player why something was refused.</summary>
    public static void ShowLogicCodePopup(int logicCode) =>
        ShowToastNotification(TextOf(LocalizeConstant.LOGIC_CODE, logicCode));

    /// <summary>Shows what an action gave, or why it was refused. Returns whether it succeeded.</summary>
    public static bool ShowResult(ResultCode result)
    {
        if (result.LogicCode != LogicCode.SUCCESS)
        {
            ShowToastNotification(Text(result.ReasonKey));
            return false;
        }

        ShowRewards((result as ResultCodeWithRewards)?.Rewards ?? [], checkCondition: true, useActivity: false);
        return true;
    }

    /// <summary>Shows for a moment how the hero's power has changed.</summary>
    public static void ShowToastPowerChange(BigNumber power) =>
        UIController.ActivitiesNotification.Find<ActivityToastPower>()?.ShowPower(power);

    /// <summary>Lets the player wait for an outside service, for ten seconds at the most.</summary>
    public static void OpenLoadingActivity() =>
        UIController.ActivitiesNotification.Show(ActivityType.activity_loading, playAnimation: false).Forget();

    public static void CloseLoadingActivity() =>
        UIController.ActivitiesNotification.Hide(ActivityType.activity_loading, playAnimation: false).Forget();
}
