using Cheat;
using Gameplay;
using Gameplay.Campaign;
using Gameplay.Mode;
using SleepMode;
using Tracking;
using UnlockFeature;

namespace Tutorial;

/// <summary>Runs the tutorials, one at a time, and remembers what happens only once.</summary>
public sealed class TutorialService() : PlayerServiceBase<PlayerTutorialCollection>(Saved.TutorialCollection)
{
    private const int FirstStep = 1;

    // A player who is past this main quest without any tutorial gets none for the features that are unlocked already.
    private const int LastQuestOfBeginners = 3;

    // Seconds after which a step that is not done yet is postponed, if other tutorials wait.
    private const float PostponeTimeout = 300;

    // Seconds after which the hand is hidden if the player ignores it. It returns after PostponeTimeout.
    private const float HandTimeout = 60;

    // Seconds without a hand and without input after which the player does not seem to know how to go on.
    private const float Idle = 6;

    private readonly TutorialGuide closeButtonGuide = TutorialGuide.In<CloseButtonUI>(
        static (button, _) => TutorialHand.PointAt(button, button, TutorialHandDirection.right_up),
        static button => TutorialHand.Hide(button),
        static (_, _) => UIController.Modals.Count == 0 && UIController.Activities.Count == 0);

    private readonly TutorialDataConfig data = Singleton.Of<LoadResourceService>().LoadCsv<TutorialDataConfig>();
    private readonly List<TutorialFeatureType> postponed = [];
    private readonly List<(TutorialData Part, TutorialGuide Guide)> guides = [];
    private TutorialStepCsv? step;
    private ISubscription? subscription;
    private bool isBegun;
    private bool isStepDone;
    private bool isPointing;
    private Node? pointed;
    private float ignored;
    private float waited;
    private float lost;

    /// <summary>Whether a tutorial uses the hand. The main quest does not show it meanwhile.</summary>
    public bool IsGuiding => step is not null && isPointing;

    private static bool IsFightingBoss => ManagerModeBase.Instance is { GameplayMode: GameplayMode.campaign } &&
        PlayerService.CampaignService.CurrentWave == CampaignConstant.WAVE_BOSS;

    private PlayerTutorial Current => Collection.CurrentTutorial;

    public bool IsTutorialDone(TutorialFeatureType type) => Collection.DoneTutorials.Contains(type);

    public bool IsPlayStoryGame() => Collection.IsPlayStoryGame;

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

    /// <summary>Continues the tutorial that the player was in, and begins to look for the next one.</summary>
    public void InitTutorials()
    {
        StopStep();
        postponed.Clear();
        if (Current.TutorialState == TutorialState.not_open && Collection.DoneTutorials.Count == 0 &&
            PlayerService.QuestService.GetCurrentMainQuestId() > LastQuestOfBeginners)
        {
            Collection.DoneTutorials.AddRange(data.Tutorials
                .Where(static tutorial => tutorial.TutorialFeatureType == TutorialFeatureType.first_tutorial || IsOpen(tutorial))
                .Select(static tutorial => tutorial.TutorialFeatureType));
            Current.TutorialState = TutorialState.done;
            SavePlayerCollection();
        }

        if (Current.TutorialState == TutorialState.doing)
        {
            Execute(Current.TutorialFeatureType, Math.Max(Current.Step, FirstStep));
        }

        isBegun = true;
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

    /// <summary>Checks the progress of the current step, and updates the hand. Called several times a second.</summary>
    internal void Update(float seconds)
    {
        if (step is not { } now)
        {
            BeginNext();
            return;
        }

        var kind = TutorialKinds.Find(now.Goal.TutorialType)!;
        if (isStepDone || kind.IsDone(now.Goal))
        {
            NextStep(now);
            return;
        }

        waited += seconds;
        var canBeDone = kind.CanBeDone(now.Goal);
        if ((waited > PostponeTimeout || !canBeDone) && FindNext() is not null)
        {
            // The step takes too long, or cannot be done now: let the waiting tutorials go first, and start this one
            // again later from its first step.
            postponed.Add(now.TutorialFeatureType);
            StopStep();
            BeginNext();
            return;
        }

        CountIgnored(seconds);
        isPointing = canBeDone && ignored < HandTimeout && !(kind.LeavesBattle && IsFightingBoss);
        foreach (var (part, guide) in guides)
        {
            if (isPointing)
            {
                guide.Update(part);
            }
            else
            {
                guide.End();
            }
        }
    }

    /// <summary>Points at the close button of a sheet with nothing to do in it, if something waits outside.</summary>
    /// <param name="seconds">Seconds since the last call.</param>
    /// <param name="idle">Seconds since the last input.</param>
    internal void UpdateCloseButtonHint(float seconds, float idle)
    {
        lost = TutorialHand.Pointed is null or CloseButtonUI && IsSomethingWaiting() ? Math.Min(lost + seconds, idle) : 0;
        if (lost is > Idle and < HandTimeout && !TutorialHand.Reveal())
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
        if (isBegun)
        {
            InitTutorials();
        }
    }

    private static bool IsOpen(TutorialUnlockConditionCsv tutorial) => tutorial.Conditions.All(static condition =>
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
    private bool IsWaiting(TutorialUnlockConditionCsv tutorial)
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

        // Steps that are done already will be skipped. The first one that is not decides.
        for (var id = FirstStep; data.GetStep(tutorial.TutorialFeatureType, id) is { Goal: var goal }; id++)
        {
            if (TutorialKinds.Find(goal.TutorialType) is { } kind && !kind.IsDone(goal))
            {
                return kind.CanBeDone(goal);
            }
        }

        return true;
    }

    // Postponed tutorials come after all others (IndexOf gives those -1), the one postponed first before the rest.
    private TutorialUnlockConditionCsv? FindNext()
    {
        TutorialUnlockConditionCsv? next = null;
        var nextOrder = int.MaxValue;
        for (var i = 0; i < data.Tutorials.Count && nextOrder >= 0; i++)
        {
            var tutorial = data.Tutorials[i];
            if (IsWaiting(tutorial) && postponed.IndexOf(tutorial.TutorialFeatureType) is var order && order < nextOrder)
            {
                (next, nextOrder) = (tutorial, order);
            }
        }

        return next;
    }

    // Whether something waits for the player outside of the open sheet. The first tutorials and quests end in sheets,
    // and a sheet that covers the battle hides the next quest.
    private bool IsSomethingWaiting() => step is null
        ? !UIService.IsHomeSeen && UIController.Screens.CurrentKey == ScreenType.screen_main_menu &&
            (!IsTutorialDone(TutorialFeatureType.x2_speed) || FindNext() is not null || PlayerService.QuestService.IsHandOnMainScreen)
        : isPointing && TutorialHand.IsRequested;

    // The time goes on while the hand is hidden.
    private void CountIgnored(float seconds)
    {
        var now = isPointing ? TutorialHand.Pointed : pointed;
        ignored = now is null || now != pointed || (ignored > PostponeTimeout && SleepModeManager.IsPlayerPresent) ? 0 : ignored + seconds;
        pointed = now;
    }

    private void BeginNext()
    {
        if (SleepModeManager.IsPlayerPresent && FindNext()?.TutorialFeatureType is { } type)
        {
            PopupQueue.Add(new QueuedPopup(PopupPriority.tutorial, type, () =>
            {
                if (step is null && !IsTutorialDone(type))
                {
                    postponed.Remove(type);
                    Execute(type, FirstStep);
                }

                return Task.CompletedTask;
            })
            {
                OpensBesideSheet = true,
            });
        }
    }

    private void Execute(TutorialFeatureType type, int stepId)
    {
        StopStep();
        step = data.GetStep(type, stepId);
        if (step is null || TutorialKinds.Find(step.Goal.TutorialType) is not { } kind)
        {
            Log.Error($"[Tutorial]: Step {stepId}, {type} not have data");
            step = null;
            Finish(type);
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

        guides.AddRange(step.Guides.Append(step.Goal).SelectMany(
            static part => TutorialKinds.Find(part.TutorialType)?.MakeGuides() ?? [], static (part, guide) => (part, guide)));
        var begun = step;
        subscription = kind.Listen?.Invoke(step.Goal, () => isStepDone |= step == begun);
    }

    private void NextStep(TutorialStepCsv done)
    {
        StopStep();
        if (data.GetStep(done.TutorialFeatureType, done.StepId + 1) is not null)
        {
            Execute(done.TutorialFeatureType, done.StepId + 1);
        }
        else
        {
            Finish(done.TutorialFeatureType);
            if (done.TutorialFeatureType == TutorialFeatureType.first_tutorial)
            {
                Singleton.Of<AppsFlyerService>().LogEventCompleteFirstTutorial();
            }
        }
    }

    private void Finish(TutorialFeatureType type)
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
        (step, subscription, isStepDone, isPointing, pointed, ignored, waited) = (null, null, false, true, null, 0, 0);
    }
}
