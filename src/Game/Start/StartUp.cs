using Ads;
using Authentication;
using FacebookBackend;
using FirebaseBackend;
using Gameplay;
using IAP;
using Login;
using Notification;
using Platform;
using SleepMode;
using Tracking;

namespace Start;

/// <summary>The way from the first picture to the first battle: one list of steps, each of which ends or is given up.</summary>
public sealed class StartUp
{
    private readonly IReadOnlyList<StartStep> steps;
    private bool haveInternet;
    private int progress;

    public StartUp() => steps =
    [
        // A feature adds its line where its turn is.
        new(StartStage.Opening, "texts", LocalizeService.Initialize),
        new(StartStage.Opening, "notes and touches", ShowActivities),

        new(StartStage.Outside, "server time", TimeService.LoadSyncTimeServer) { Seconds = 0, IsOptional = true },
        new(StartStage.Outside, "social network", static () => Singleton.Of<FacebookService>().Initialize()) { IsOptional = true },
        new(StartStage.Outside, "store", static () => Singleton.Of<IAPService>().InitStorePurchasing()) { IsOptional = true },
        new(StartStage.Outside, "ad network", static () => Singleton.Of<AdsService>().InitializeAdSdk()) { IsOptional = true },
        new(StartStage.Outside, "attribution", static () => Singleton.Of<AppsFlyerService>().Initialize()) { IsOptional = true },
        new(StartStage.Outside, "cloud", OpenCloud) { IsOptional = true, IsEarly = true },

        new(StartStage.Tables, "tables", static () => Singleton.Of<LoadResourceService>().PreloadAllCsv())
        {
            IsEarly = true,
            Question = LocalizeConstant.TABLES_FAIL,
        },

        new(StartStage.Progress, "progress", LoadProgress) { Question = LocalizeConstant.DATA_LOAD_FAIL },
        new(StartStage.Progress, "report", static () =>
            FirebaseTracker.LogLoadingScreen(FirebaseEventName.LOADING_SCREEN_EQUIPPING_EQUIPMENT)),
        new(StartStage.Progress, "choice", ChooseProgress) { Seconds = double.PositiveInfinity },
        new(StartStage.Progress, "volumes", static () => { _ = PlayerService.SettingService; }),
        new(StartStage.Progress, "ads", static () => Singleton.Of<AdsService>().Initialize()) { IsOptional = true },
        new(StartStage.Progress, "online time", static () => { Singleton.Of<TrackingService>(); }),

        new(StartStage.Home, "services", PlayerService.InitializeServices),
        new(StartStage.Home, "red dots", static () => SingleBehaviour.Of<NotificationService>().InitData()),
        new(StartStage.Home, "main screen", UIService.OpenScreenMainMenuAsync),

        new(StartStage.Battle, "campaign", static () => Singleton.Of<GameplayModeController>().InitializeActive()),
        new(StartStage.Battle, "paid goods", static () => Singleton.Of<IAPService>().StartDelivering()) { IsOptional = true },
        new(StartStage.Battle, "news of the progress", static () => Singleton.Of<ProgressWatch>().Begin()),
        new(StartStage.Battle, "tutorials", static () => PlayerService.TutorialService.InitTutorials()) { IsOptional = true },
        new(StartStage.Battle, "sleep", static () => SingleBehaviour.Of<SleepModeManager>().Initialize()),
    ];

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    /// <summary>Does all that comes before the first battle, and tells of each part of the way when it begins.</summary>
    public async Task Prepare(Action<StartStage> entered)
    {
        var begun = new Dictionary<StartStep, Task>();
        var stage = StartStage.Opening;
        foreach (var step in steps.Where(static step => step.Stage < StartStage.Battle))
        {
            if (step.Stage != stage)
            {
                if (stage == StartStage.Opening)
                {
                    // Not before: the first picture needs all there is.
                    begun = steps.Where(static step => step.IsEarly).ToDictionary(static step => step, StepRunner.Begin);
                }

                stage = step.Stage;
                entered(stage);
            }

            await StepRunner.Do(step, begun.GetValueOrDefault(step));
        }
    }

    /// <summary>Begins the first battle.</summary>
    public async Task Play()
    {
        foreach (var step in steps.Where(static step => step.Stage == StartStage.Battle))
        {
            await StepRunner.Do(step);
        }
    }

    // They stay, and are filled whenever there is something to tell.
    private static async Task ShowActivities()
    {
        var notes = UIController.ActivitiesNotification;
        await notes.Show(ActivityType.activity_toast_short_reward, playAnimation: false);
        await notes.Show(ActivityType.activity_mini_game_short_reward, playAnimation: false);
        await notes.Show(ActivityType.activity_toast_notification, playAnimation: false);
        await UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect, playAnimation: false);
    }

    private async Task OpenCloud()
    {
        PlatformServices.Current.AccountChooser ??= new AccountSheet.Chooser();

        var isOnline = await CheckRequestToGoogle.CheckHaveInternet();
        await Firebase.Initialize(isOnline);
        if (Firebase.GetPlayerId().Length == 0)
        {
            await Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, isOnline);
        }

        // If that took too long, the start has gone on without.
        haveInternet = isOnline;
    }

    private async Task LoadProgress()
    {
        progress = (await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet)).LogicCode;
        if (progress is not (LogicCode.SUCCESS or LogicCode.DATA_CONFLICTED or LogicCode.ACCOUNT_NEEDS_NEWER_GAME))
        {
            UIService.ShowLogicCodePopup(progress);
            throw new InvalidOperationException($"The player's data could not be loaded: {progress}");
        }
    }

    private async Task ChooseProgress()
    {
        if (progress == LogicCode.SUCCESS)
        {
            return;
        }

        var chosen = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (progress == LogicCode.ACCOUNT_NEEDS_NEWER_GAME)
        {
            // There is nothing to choose: this game ends here.
            await UIService.OpenModalPopupConfirm(
                Game.Current.Quit, TextOf(LocalizeConstant.LOGIC_CODE, progress),
                onClickNo: Game.Current.Quit, haveNoButton: false, aboveActivities: true);
        }
        else
        {
            Action<bool> choose = _ => chosen.SetResult();
            await UIService.OpenActivityAsync(ActivityType.activity_data_conflict_select, args: choose);
        }

        await chosen.Task;
    }
}
