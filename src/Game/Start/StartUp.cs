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

/// <summary>The start of the game, from the title picture to the first battle, as a list of steps.</summary>
public sealed class StartUp
{
    private readonly IReadOnlyList<StartStep> steps;
    private bool haveInternet;
    private int loadResultCode;

    public StartUp() => steps =
    [
        // The order matters: a step can use what the steps before it have loaded. Only optional ones may have failed,
        // or still be running.
        new(StartStage.Opening, "texts", LocalizeService.Initialize),
        new(StartStage.Opening, "toasts and touch effect", ShowActivities),

        new(StartStage.ExternalServices, "server time", TimeService.LoadSyncTimeServer) { Timeout = 0, IsOptional = true },
        new(StartStage.ExternalServices, "social network", static () => Singleton.Of<FacebookService>().Initialize()) { IsOptional = true },
        new(StartStage.ExternalServices, "store", static () => Singleton.Of<IAPService>().InitStorePurchasing()) { IsOptional = true },
        new(StartStage.ExternalServices, "ad network", static () => Singleton.Of<AdsService>().InitializeAdSdk()) { IsOptional = true },
        new(StartStage.ExternalServices, "attribution", static () => Singleton.Of<AppsFlyerService>().Initialize()) { IsOptional = true },
        new(StartStage.ExternalServices, "cloud", ConnectToCloud) { IsOptional = true, IsEarly = true },

        new(StartStage.Tables, "tables", static () => Singleton.Of<LoadResourceService>().PreloadAllCsv())
        {
            IsEarly = true,
            FailureMessage = LocalizeConstant.TABLES_FAIL,
        },

        new(StartStage.Progress, "progress", LoadProgress) { FailureMessage = LocalizeConstant.DATA_LOAD_FAIL },
        new(StartStage.Progress, "report", static () =>
            FirebaseTracker.LogLoadingScreen(FirebaseEventName.LOADING_SCREEN_EQUIPPING_EQUIPMENT)),
        new(StartStage.Progress, "choice of progress", ChooseProgress) { Timeout = double.PositiveInfinity },
        new(StartStage.Progress, "volumes", static () => { _ = PlayerService.SettingService; }),
        new(StartStage.Progress, "ads", static () => Singleton.Of<AdsService>().Initialize()) { IsOptional = true },
        new(StartStage.Progress, "online time", static () => { Singleton.Of<TrackingService>(); }),

        new(StartStage.Home, "services", PlayerService.InitializeServices),
        new(StartStage.Home, "red dots", static () => SingleBehaviour.Of<NotificationService>().InitData()),
        new(StartStage.Home, "main screen", UIService.OpenScreenMainMenuAsync),

        new(StartStage.Battle, "campaign", static () => Singleton.Of<GameplayModeController>().InitializeActive()),
        new(StartStage.Battle, "paid purchases", static () => Singleton.Of<IAPService>().StartDelivering()) { IsOptional = true },
        new(StartStage.Battle, "save problems", static () => Singleton.Of<SaveProblemNotifier>().Begin()),
        new(StartStage.Battle, "tutorials", static () => PlayerService.TutorialService.InitTutorials()) { IsOptional = true },
        new(StartStage.Battle, "sleep mode", static () => SingleBehaviour.Of<SleepModeManager>().Initialize()),
    ];

    private static FirebaseService Firebase => Singleton.Of<FirebaseService>();

    /// <summary>Runs all steps before the first battle. Calls back when each stage but the first begins.</summary>
    public async Task LoadGame(Action<StartStage> onStageBegin)
    {
        var earlyTasks = new Dictionary<StartStep, Task>();
        var stage = StartStage.Opening;
        foreach (var step in steps.Where(static step => step.Stage < StartStage.Battle))
        {
            if (step.Stage != stage)
            {
                if (stage == StartStage.Opening)
                {
                    // The early steps begin only now, because drawing the title picture needs the full speed of the
                    // machine.
                    earlyTasks = steps.Where(static step => step.IsEarly).ToDictionary(static step => step, StepRunner.Begin);
                }

                stage = step.Stage;
                onStageBegin(stage);
            }

            await StepRunner.Run(step, earlyTasks.GetValueOrDefault(step));
        }
    }

    /// <summary>Runs the steps that start the first battle.</summary>
    public async Task StartBattle()
    {
        foreach (var step in steps.Where(static step => step.Stage == StartStage.Battle))
        {
            await StepRunner.Run(step);
        }
    }

    // These views stay open during the whole game, and are empty until there is something to show.
    private static async Task ShowActivities()
    {
        var notifications = UIController.ActivitiesNotification;
        await notifications.Show(ActivityType.activity_toast_short_reward, playAnimation: false);
        await notifications.Show(ActivityType.activity_mini_game_short_reward, playAnimation: false);
        await notifications.Show(ActivityType.activity_toast_notification, playAnimation: false);
        await UIController.ActivitySleepMode.Show(ActivityType.activity_touch_effect, playAnimation: false);
    }

    private async Task ConnectToCloud()
    {
        PlatformServices.Current.AccountChooser ??= new AccountDialog.Chooser();

        var isOnline = await CheckRequestToGoogle.CheckHaveInternet();
        Log.Info($"[INTERNET] Have internet: {isOnline}");
        await Firebase.Initialize(isOnline);
        if (Firebase.GetPlayerId().Length == 0)
        {
            await Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, isOnline);
        }

        // Only set at the end: if this step has timed out, the start has already continued without a connection.
        haveInternet = isOnline;
    }

    private async Task LoadProgress()
    {
        loadResultCode = (await Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(haveInternet)).LogicCode;
        if (loadResultCode is not (LogicCode.SUCCESS or LogicCode.DATA_CONFLICTED or LogicCode.ACCOUNT_NEEDS_NEWER_GAME))
        {
            UIService.ShowLogicCodePopup(loadResultCode);
            throw new InvalidOperationException($"The player's data could not be loaded: {loadResultCode}");
        }
    }

    private async Task ChooseProgress()
    {
        if (loadResultCode == LogicCode.SUCCESS)
        {
            return;
        }

        var choiceMade = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        if (loadResultCode == LogicCode.ACCOUNT_NEEDS_NEWER_GAME)
        {
            // The account needs a newer version of the game. The player can only quit, and this method never returns.
            await UIService.OpenModalPopupConfirm(
                Game.Current.Quit, TextOf(LocalizeConstant.LOGIC_CODE, loadResultCode),
                onClickNo: Game.Current.Quit, haveNoButton: false, aboveActivities: true);
        }
        else
        {
            Action<bool> choose = _ => choiceMade.SetResult();
            await UIService.OpenActivityAsync(ActivityType.activity_data_conflict_select, args: choose);
        }

        await choiceMade.Task;
    }
}
