using Login.Message;

namespace Start;

/// <summary>
/// Tells the player about problems with their saved progress. While saving fails, as on a full disk, a warning is shown.
/// Messages and questions wait until a popup can open.
/// </summary>
public sealed class SaveProblemNotifier : IUpdateRealTime
{
    // Seconds until the cloud is asked again: normally, and after it has failed to store the player's choice.
    private const float RetryDelay = 60;
    private const float LongRetryDelay = 900;

    private bool isLoadingSaves;
    private float secondsUntilCheck;

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    public void Begin()
    {
        if (Saves.HasLostData)
        {
            ShowMessage(LocalizeConstant.PROGRESS_PUT_ASIDE);
        }

        if (Saves.IsSignedOut)
        {
            ShowMessage(LocalizeConstant.SIGNED_OUT);
        }

        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    /// <summary>Lets the player choose between the progress on this device and that in the cloud.</summary>
    public static Task LetPlayerChooseSave()
    {
        Action<bool> finish = OnFinishSelectConflictData;
        return UIService.OpenActivityAsync(ActivityType.activity_data_conflict_select, playAnimation: false, finish);
    }

    /// <summary>Postpones the next question, because the cloud couldn't store the last answer.</summary>
    public void AskLater() => secondsUntilCheck = LongRetryDelay;

    public void UpdateRealTime(float dt)
    {
        var notifications = UIController.ActivitiesNotification;
        if (Saves.HasLastDeviceSaveFailed != notifications.Find(ActivityType.activity_saving_fails) is not null)
        {
            (Saves.HasLastDeviceSaveFailed
                ? notifications.Show(ActivityType.activity_saving_fails)
                : notifications.Hide(ActivityType.activity_saving_fails)).Forget();
        }

        secondsUntilCheck -= dt;
        if (!isLoadingSaves && secondsUntilCheck <= 0 && Saves.IsConflicted && UIService.CanShowPopup)
        {
            LoadCloudSaves().Forget();
        }
    }

    private static void OnFinishSelectConflictData(bool selectLocal)
    {
        WorldMessenger.Pub(default(ReloadDataAfterBinding));
        if (!selectLocal)
        {
            UIService.OpenModalPopupConfirm(
                Game.Current.Quit, Text(LocalizeConstant.NEED_REOPEN_APP),
                onClickNo: Game.Current.Quit, haveNoButton: false).Forget();
        }
    }

    private static void ShowMessage(string key) => PopupQueue.Add(new QueuedPopup(
        PopupPriority.progress, key, () => UIService.OpenModalPopupConfirm(null, Text(key), haveNoButton: false)));

    // Loads the saves from the cloud. The question which one to keep is queued, as the player may be in a fight then.
    private async Task LoadCloudSaves()
    {
        isLoadingSaves = true;
        secondsUntilCheck = RetryDelay;
        try
        {
            switch (await Saves.PrepareSaveChoice())
            {
                case LogicCode.DATA_CONFLICTED:
                    PopupQueue.Add(new QueuedPopup(
                        PopupPriority.progress, this, static () => Saves.IsConflicted ? LetPlayerChooseSave() : Task.CompletedTask));
                    break;
                case LogicCode.ACCOUNT_NEEDS_NEWER_GAME:
                    secondsUntilCheck = float.PositiveInfinity;
                    ShowMessage($"logic_code_{LogicCode.ACCOUNT_NEEDS_NEWER_GAME}");
                    break;
            }
        }
        finally
        {
            isLoadingSaves = false;
        }
    }
}
