using Character;
using Direction.Message;
using Player.Message;
using Quest.Message;
using Tutorial;

namespace UI;

/// <summary>The stats that can be trained for gold. While they are shown, the camera moves the battle aside.</summary>
public sealed class SheetEnhanceStats : Box
{
    private const float CAMERA_OFFSET = 0.22f;
    private const int LAST_QUEST_WITH_LASTING_HAND = 10;
    private const float HandSeconds = 2;
    private const float ScrollTime = 0.15f;

    private readonly UiStatRowElement[] statRowElements =
        [.. PlayerService.PlayerStatsService.GetSortedStatTypes().Select(static _ => new UiStatRowElement())];

    private readonly ScrollView statScroll;
    private float? startCameraOffset;
    private Coroutine hideHandCoroutine;

    public SheetEnhanceStats()
    {
        statScroll = new ScrollView { Content = new Column { Gap = 4, Padding = (0, 0, 0, 8), Children = statRowElements } };
        Children = [statScroll];
    }

    /// <summary>Called before the list is shown.</summary>
    public void WillEnter()
    {
        var camera = Game.World.Camera;
        startCameraOffset ??= camera.LookAhead;
        camera.LookAhead = CAMERA_OFFSET;
        LoadStats();
    }

    /// <summary>Called each time the list is opened. The argument may name a stat to point at.</summary>
    public void OnEnter(params object[] args)
    {
        if (args is [GoToEnhanceMessage message])
        {
            OpenTutEnhance(message);
        }
        else
        {
            statScroll.ScrollToTop(0);
        }
    }

    /// <summary>Called when the list begins to close.</summary>
    public void WillExit()
    {
        if (startCameraOffset is { } offset)
        {
            Game.World.Camera.LookAhead = offset;
            startCameraOffset = null;
        }
    }

    /// <summary>The button that trains a stat.</summary>
    public Node? FindButton(StatType statType) => Array.Find(statRowElements, row => row.StatType == statType)?.UpgradeButton;

    /// <summary>Scrolls to a stat, or to the one that unlocks it, and lets the tutorial hand point at it.</summary>
    /// <param name="timeOff">
    /// Seconds until the hand is hidden. If not above 0, or in the first quests, it stays.
    /// </param>
    public void ShowTutorialEnhanceStat(StatType statType, float timeOff)
    {
        HideTutorialHand();
        var statToTrain = PlayerService.PlayerStatsService.FindStatToTrain(statType);
        if (Array.Find(statRowElements, row => row.StatType == statToTrain) is not { } row)
        {
            return;
        }

        UtilityGame.ScrollToCenter(statScroll, row, axis: 1, ScrollTime);
        TutorialHand.PointAt(this, row.UpgradeButton, TutorialHandDirection.left_up, afterFrames: 1);
        if (timeOff > 0 && PlayerService.QuestService.GetCurrentMainQuestId() > LAST_QUEST_WITH_LASTING_HAND)
        {
            hideHandCoroutine = After(timeOff, () => TutorialHand.Hide(this), realTime: true);
        }
    }

    public void HideTutorialHand()
    {
        hideHandCoroutine.Stop();
        TutorialHand.Hide(this);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<StatMaxLevel>(() =>
        {
            // The rows now show other stats than those that the hand was meant for.
            HideTutorialHand();
            LoadStats();
        }).AddTo(this);

        // The training that the quest asks for is done, so the hand isn't needed any more.
        WorldMessenger.Sub<MainQuestUpdate>(() =>
        {
            if (PlayerService.QuestService.IsCurrentMainQuestClaimable())
            {
                HideTutorialHand();
            }
        }).AddTo(this);
    }

    protected override void Disabled() => WillExit();

    private void OpenTutEnhance(GoToEnhanceMessage message)
    {
        if (message.TargetId != -1)
        {
            ShowTutorialEnhanceStat((StatType)message.TargetId, HandSeconds);
        }
    }

    private void LoadStats()
    {
        var types = PlayerService.PlayerStatsService.GetSortedStatTypes();
        for (var i = 0; i < types.Count; i++)
        {
            statRowElements[i].Initialize(types[i]);
        }
    }
}
