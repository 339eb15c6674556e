namespace UI;

public static partial class UIService
{
    /// <summary>Shows a text as a toast.</summary>
    public static void ShowToastNotification(string content)
    {
        var toasts = UIController.ActivitiesNotification;
        toasts.Show(ActivityType.activity_toast_notification, playAnimation: false).Forget();
        toasts.Find<ActivityToastNotification>()?.ShowToastNotification(content);
    }

    /// <summary>Shows as a toast why an action was refused.</summary>
    public static void ShowLogicCodePopup(int logicCode) =>
        ShowToastNotification(TextOf(LocalizeConstant.LOGIC_CODE, logicCode));

    /// <summary>Shows the rewards of an action, or why it was refused. Returns whether it succeeded.</summary>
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

    /// <summary>Shows as a toast how the hero's power has changed.</summary>
    /// <param name="power">The new power.</param>
    public static void ShowToastPowerChange(BigNumber power) =>
        UIController.ActivitiesNotification.Find<ActivityToastPower>()?.ShowPower(power);

    /// <summary>Covers the game while it waits for an external service, for at most ten seconds of game time.</summary>
    public static void OpenLoadingActivity() =>
        UIController.ActivitiesNotification.Show(ActivityType.activity_loading, playAnimation: false).Forget();

    public static void CloseLoadingActivity() =>
        UIController.ActivitiesNotification.Hide(ActivityType.activity_loading, playAnimation: false).Forget();
}
