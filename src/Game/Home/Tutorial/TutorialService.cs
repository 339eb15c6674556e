using Cheat;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using SleepMode;
using Tracking;
using UnlockFeature;

namespace Tutorial;

/// <summary>Runs the tutorials, one at a time, and stores what happens only once for each player.</summary>
public sealed class TutorialService() : PlayerServiceBase<PlayerTutorialCollection>(Saved.TutorialCollection)
{
    private const int FirstStep = 1;

    // If the player is past this main quest and has never had a tutorial, those for unlocked features are skipped.
    private const int LastBeginnerQuest = 3;

    // Seconds after which an unfinished tutorial is postponed, if others wait.
    private const float PostponeTimeout = 300;

    // Seconds after which the hand is hidden if the player ignores it. It appears again after PostponeTimeout.
    private const float HandTimeout = 60;

    // Seconds without the hand and without input after which the hand points at the close button of an open sheet.
    private const float CloseHintDelay = 6;

    private readonly TutorialGuide closeButtonGuide = TutorialGuide.ForView<CloseButtonUI>(
        static (button, _) => TutorialHand.PointAt(button, button, TutorialHandDirection.right_up),
        static button => TutorialHand.Hide(button),
        static (_, _) => UIController.Modals.Count == 0 && UIController.Activities.Count == 0);

    private readonly TutorialDataConfig data = Singleton.Of<LoadResourceService>().LoadCsv<TutorialDataConfig>();
    private readonly List<TutorialFeatureType> postponedTutorials = [];
    private readonly List<(TutorialData Goal, TutorialGuide Guide)> guides = [];
    private TutorialStepCsv? step;
    private ISubscription? subscription;
    private bool isInitialized;
    private bool isStepDone;
    private bool isPointing;
    private Node? handTarget;
    private float ignoredHandSeconds;
    private float stepSeconds;
    private float secondsWithoutHand;

    /// <summary>Whether a tutorial uses the pointing hand. Meanwhile the main quest does not use it.</summary>
    public bool IsGuiding => step is not null && isPointing;

    private static bool IsFightingBoss => ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
        PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS;

    private PlayerTutorial Current => Collection.CurrentTutorial;

    public bool IsTutorialDone(TutorialFeatureType type) => Collection.DoneTutorials.Contains(type);

    /// <summary>Whether the player has seen the opening story.</summary>
    public bool IsPlayStoryGame() => Collection.IsPlayStoryGame;

    /// <summary>Remembers that the player has seen the opening story.</summary>
    public void SetPlayStoryGame()
    {
        Collection.IsPlayStoryGame = true;
        SavePlayerCollection();
    }

    public bool IsFirstTapFightBoss() => Collection.IsFirstTapFightBoss;

    public void SetFirstTapBossFight()
    {
        Collection.IsFirstTapFightBoss = true;
        SavePlayerCollection();
    }

    public bool IsUsedX2SpeedFree() => Collection.IsUsedX2SpeedFree;

    public void SetX2SpeedFree()
    {
        Collection.IsUsedX2SpeedFree = true;
        SavePlayerCollection();
    }

    public bool IsX2SpeedInterrupt() => Collection.IsX2SpeedInterrupt;

    public void FirstTriggerX2SpeedTutorial()
    {
        Collection.IsX2SpeedInterrupt = true;
        SavePlayerCollection();
    }

    /// <summary>Continues the saved tutorial, and begins to look for the next ones.</summary>
    public void InitTutorials()
    {
        StopStep();
        postponedTutorials.Clear();
        if (Current.TutorialState == TutorialState.not_open && Collection.DoneTutorials.Count == 0 &&
            PlayerService.QuestService.GetCurrentMainQuestId() > LastBeginnerQuest)
        {
            Collection.DoneTutorials.AddRange(data.Tutorials
                .Where(static tutorial => tutorial.TutorialFeatureType == TutorialFeatureType.first_tutorial || IsUnlocked(tutorial))
                .Select(static tutorial => tutorial.TutorialFeatureType));
            Current.TutorialState = TutorialState.done;
            SavePlayerCollection();
        }

        if (Current.TutorialState == TutorialState.doing)
        {
            BeginStep(Current.TutorialFeatureType, Math.Max(Current.Step, FirstStep));
        }

        isInitialized = true;
        SingleBehaviour.Of<TutorialUpdater>();
    }

    /// <summary>Begins a tutorial at a given step, and marks all others as done.</summary>
    public void CheatTutorial(TutorialFeatureType type, int stepId)
    {
        CheatException.ThrowIfOutside(stepId, FirstStep, data.CountSteps(type), "A step");
        Collection.DoneTutorials.Clear();
        Collection.DoneTutorials.AddRange(Enum.GetValues<TutorialFeatureType>().Where(other => other != type));
        Collection.CurrentTutorial = new PlayerTutorial { TutorialFeatureType = type, Step = stepId, TutorialState = TutorialState.doing };
        SavePlayerCollection();
        UpdateDerivedValues();
    }

    /// <summary>Checks whether the current step is done, and updates the hand. Called several times a second.</summary>
    internal void Update(float seconds)
    {
        if (step is not { } current)
        {
            QueueNextTutorial();
            return;
        }

        var kind = TutorialKinds.Find(current.Goal.TutorialType)!;
        if (isStepDone || kind.IsDone(current.Goal))
        {
            FinishStep(current);
            return;
        }

        stepSeconds += seconds;
        var canBeDone = kind.CanBeDone(current.Goal);
        if ((stepSeconds > PostponeTimeout || !canBeDone) && FindNextTutorial() is not null)
        {
            // The step takes too long, or cannot be done now. Other tutorials go first, and this one begins again later
            // with its first step.
            postponedTutorials.Add(current.TutorialFeatureType);
            StopStep();
            QueueNextTutorial();
            return;
        }

        UpdateIgnoredHandSeconds(seconds);
        isPointing = canBeDone && ignoredHandSeconds < HandTimeout && !(kind.LeavesBattle && IsFightingBoss);
        foreach (var (goal, guide) in guides)
        {
            if (isPointing)
            {
                guide.Update(goal);
            }
            else
            {
                guide.End();
            }
        }
    }

    /// <summary>
    /// Shows the pointing hand at the close button of the open sheet if the next tutorial or quest continues outside of
    /// the sheet.
    /// </summary>
    /// <param name="seconds">Seconds since the last call.</param>
    /// <param name="secondsWithoutInput">Seconds since the last input.</param>
    internal void UpdateCloseButtonHint(float seconds, float secondsWithoutInput)
    {
        secondsWithoutHand = TutorialHand.Target is null or CloseButtonUI && MustLeaveSheet()
            ? Math.Min(secondsWithoutHand + seconds, secondsWithoutInput)
            : 0;
        if (secondsWithoutHand is > CloseHintDelay and < HandTimeout && !TutorialHand.ScrollToTarget())
        {
            closeButtonGuide.Update(TutorialData.None);
        }
        else
        {
            closeButtonGuide.End();
        }
    }

    protected override void UpdateDerivedValues()
    {
        if (isInitialized)
        {
            InitTutorials();
        }
    }

    private static bool IsUnlocked(TutorialUnlockConditionCsv tutorial) => tutorial.Conditions.All(static condition =>
        condition.TutorialUnlockType == TutorialUnlockType.enough_money || IsMet(condition));

    private static bool IsMet(TutorialUnlockConditionValueCsv condition) => condition.TutorialUnlockType switch
    {
        TutorialUnlockType.feature_unlocked => Singleton.Of<UnlockFeatureService>().IsUnlocked((FeatureType)condition.TargetId),
        TutorialUnlockType.enough_money =>
            PlayerService.MoneyService.IsHaveEnoughMoney((MoneyType)condition.TargetId, condition.TargetValue),
        TutorialUnlockType.main_quest_claimed => condition.TargetId < PlayerService.QuestService.GetCurrentMainQuestId(),
        TutorialUnlockType.main_quest_claimable => condition.TargetId == PlayerService.QuestService.GetCurrentMainQuestId() &&
            PlayerService.QuestService.IsCurrentMainQuestClaimable(),
        TutorialUnlockType.fight_boss => PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_LOOP &&
            !PlayerService.TutorialService.IsFirstTapFightBoss(),
        _ => true,
    };

    // Called several times a second, so it must not allocate.
    private bool CanBegin(TutorialUnlockConditionCsv tutorial)
    {
        if (IsTutorialDone(tutorial.TutorialFeatureType) || tutorial.TutorialFeatureType == step?.TutorialFeatureType)
        {
            return false;
        }

        for (var i = 0; i < tutorial.Conditions.Count; i++)
        {
            if (!IsMet(tutorial.Conditions[i]))
            {
                return false;
            }
        }

        // Steps that are already done will be skipped. The tutorial can begin if the first of the others can be done.
        for (var id = FirstStep; data.GetStep(tutorial.TutorialFeatureType, id) is { Goal: var goal }; id++)
        {
            if (TutorialKinds.Find(goal.TutorialType) is { } kind && !kind.IsDone(goal))
            {
                return kind.CanBeDone(goal);
            }
        }

        return true;
    }

    // Returns the tutorial that begins next. Postponed ones come after all others, in the order in which they were
    // postponed: IndexOf returns -1 for the others.
    private TutorialUnlockConditionCsv? FindNextTutorial()
    {
        TutorialUnlockConditionCsv? next = null;
        var nextOrder = int.MaxValue;
        for (var i = 0; i < data.Tutorials.Count && nextOrder >= 0; i++)
        {
            var tutorial = data.Tutorials[i];
            if (CanBegin(tutorial) && postponedTutorials.IndexOf(tutorial.TutorialFeatureType) is var order && order < nextOrder)
            {
                (next, nextOrder) = (tutorial, order);
            }
        }

        return next;
    }

    // Whether the next tutorial or quest continues outside of the open sheet. The first tutorials and quests end in
    // sheets, and a sheet that covers the battle hides the next quest.
    private bool MustLeaveSheet() => step is null
        ? !UIService.IsMainScreenVisible && UIController.Screens.CurrentKey == ScreenType.screen_main_menu &&
            (!IsTutorialDone(TutorialFeatureType.x2_speed) || FindNextTutorial() is not null ||
                PlayerService.QuestService.IsHandOnMainScreen)
        : isPointing && TutorialHand.IsRequested;

    // Measures how long the hand has pointed at the same target. The time also counts while the hand is hidden.
    private void UpdateIgnoredHandSeconds(float seconds)
    {
        var target = isPointing ? TutorialHand.Target : handTarget;
        var isRestarted = ignoredHandSeconds > PostponeTimeout && SleepModeManager.IsPlayerPresent;
        ignoredHandSeconds = target is null || target != handTarget || isRestarted ? 0 : ignoredHandSeconds + seconds;
        handTarget = target;
    }

    private void QueueNextTutorial()
    {
        if (SleepModeManager.IsPlayerPresent && FindNextTutorial()?.TutorialFeatureType is { } type)
        {
            var beginsInOpenSheet = BeginsInOpenSheet(type);
            PopupQueue.Add(new QueuedPopup(PopupPriority.tutorial, (type, beginsInOpenSheet), () =>
            {
                if (step is null && !IsTutorialDone(type))
                {
                    postponedTutorials.Remove(type);
                    BeginStep(type, FirstStep);
                }

                return Task.CompletedTask;
            })
            {
                OpensBesideSheet = true,
                OpensAnywhere = beginsInOpenSheet,
            });
        }
    }

    // Whether the first step of a tutorial leads through the sheet that is open. The tutorial then begins at once. Otherwise
    // the player would have to close the sheet first, and then to open it again. Only looks at the current screen: the sheet
    // stays open below the lands and dungeons that the player enters from it.
    private bool BeginsInOpenSheet(TutorialFeatureType type) =>
        data.GetStep(type, FirstStep)?.IntermediateGoals is [{ TutorialType: TutorialType.open_main_sheet } goal, ..] &&
        UIController.Screens.Current?.Find<SheetMainMenuController>()?.ActiveType == (SheetType)goal.TargetId;

    private void BeginStep(TutorialFeatureType type, int stepId)
    {
        StopStep();
        step = data.GetStep(type, stepId);
        if (step is null || TutorialKinds.Find(step.Goal.TutorialType) is not { } kind)
        {
            Log.Error($"[Tutorial]: Step {stepId}, {type} not have data");
            step = null;
            FinishTutorial(type);
            return;
        }

        Collection.CurrentTutorial = new PlayerTutorial { TutorialFeatureType = type, Step = stepId, TutorialState = TutorialState.doing };
        SavePlayerCollection();
        FirebaseTutorialTracker.LogTutorial((int)type, stepId, null);
        if (kind.IsDone(step.Goal))
        {
            isStepDone = true;
            return;
        }

        guides.AddRange(step.IntermediateGoals.Append(step.Goal).SelectMany(
            static goal => TutorialKinds.Find(goal.TutorialType)?.MakeGuides() ?? [], static (goal, guide) => (goal, guide)));
        var startedStep = step;
        subscription = kind.Listen?.Invoke(step.Goal, () => isStepDone |= step == startedStep);
    }

    private void FinishStep(TutorialStepCsv doneStep)
    {
        StopStep();
        if (data.GetStep(doneStep.TutorialFeatureType, doneStep.StepId + 1) is not null)
        {
            BeginStep(doneStep.TutorialFeatureType, doneStep.StepId + 1);
        }
        else
        {
            FinishTutorial(doneStep.TutorialFeatureType);
            if (doneStep.TutorialFeatureType == TutorialFeatureType.first_tutorial)
            {
                Singleton.Of<AppsFlyerService>().LogEventCompleteFirstTutorial();
            }
        }
    }

    private void FinishTutorial(TutorialFeatureType type)
    {
        Current.TutorialState = TutorialState.done;
        if (!IsTutorialDone(type))
        {
            Collection.DoneTutorials.Add(type);
        }

        SavePlayerCollection();
    }

    private void StopStep()
    {
        guides.ForEach(static guide => guide.Guide.End());
        guides.Clear();
        subscription?.Unsubscribe();
        (step, subscription, isStepDone, isPointing, handTarget, ignoredHandSeconds, stepSeconds) = (null, null, false, true, null, 0, 0);
    }
}
