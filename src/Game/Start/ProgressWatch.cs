using Login.Message;

namespace Start;

/// <summary>Tells the player of their progress what they must know, when it is known and they have a moment.</summary>
public sealed class ProgressWatch : IUpdateRealTime
{
    // Seconds until the cloud is asked again for what it has.
    private const float Patience = 60;
    private const float LongPatience = 900;

    private bool isBusy;
    private float wait;

    private static PlayerSaveLoadService Saves => Singleton.Of<PlayerSaveLoadService>();

    public void Begin()
    {
        if (Saves.IsSomethingLost)
        {
            Tell(LocalizeConstant.PROGRESS_PUT_ASIDE);
        }

        if (Saves.IsSignedOut)
        {
            Tell(LocalizeConstant.SIGNED_OUT);
        }

        SingleBehaviour.Of<TimeUpdateService>().RegisterUpdateRealTime(this);
    }

    /// <summary>Has the player choose between the copies while they play.</summary>
    public static Task AskWhichProgress()
    {
        Action<bool> finish = OnFinishSelectConflictData;
        return UIService.OpenActivityAsync(ActivityType.activity_data_conflict_select, playAnimation: true, finish);
    }

    /// <summary>Waits with the next question, as the cloud could not keep the last answer.</summary>
    public void AskLater() => wait = LongPatience;

    public void UpdateRealTime(float dt)
    {
        var notes = UIController.ActivitiesNotification;
        if (Saves.IsFailing != notes.Find(ActivityType.activity_saving_fails) is not null)
        {
            (Saves.IsFailing
                ? notes.Show(ActivityType.activity_saving_fails)
                : notes.Hide(ActivityType.activity_saving_fails)).Forget();
        }

        wait -= dt;
        if (!isBusy && wait <= 0 && Saves.IsConflicted && UIService.IsQuiet)
        {
            Prepare().Forget();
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

    private static void Tell(string key) => Openings.Add(new Opening(
        OpeningTurn.progress, key, () => UIService.OpenModalPopupConfirm(null, Text(key), haveNoButton: false)));

    // The cloud takes its time, and the player may have gone into a fight meanwhile.
    private async Task Prepare()
    {
        isBusy = true;
        wait = Patience;
        try
        {
            switch (await Saves.PrepareChoice())
            {
                case LogicCode.DATA_CONFLICTED:
                    Openings.Add(new Opening(
                        OpeningTurn.progress, this, static () => Saves.IsConflicted ? AskWhichProgress() : Task.CompletedTask));
                    break;
                case LogicCode.ACCOUNT_NEEDS_NEWER_GAME:
                    wait = float.PositiveInfinity;
                    Tell($"logic_code_{LogicCode.ACCOUNT_NEEDS_NEWER_GAME}");
                    break;
            }
        }
        finally
        {
            isBusy = false;
        }
    }
}
