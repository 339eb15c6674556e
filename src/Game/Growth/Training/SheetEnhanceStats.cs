using Character;
using Direction.Message;
using Player.Message;
using Quest.Message;
using Tutorial;

namespace UI;

/// <summary>The stats that gold trains. While they are shown the battle moves aside a little.</summary>
public sealed class SheetEnhanceStats : Box
{
    private const float CAMERA_OFFSET = 0.22f;
    private const int LAST_QUEST_WITH_LASTING_HAND = 10;
    private const float HandTime = 2;
    private const float ScrollTime = 0.15f;

    private readonly UiStatRowElement[] statRowElements =
        [.. PlayerService.PlayerStatsService.GetSortedStatTypes().Select(static _ => new UiStatRowElement())];

    private readonly Scroll statScroll;
    private float? startCameraOffset;
    private Routine handEnd;

    public SheetEnhanceStats()
    {
        statScroll = new Scroll { Content = new Column { Gap = 4, Padding = (0, 0, 0, 8), Children = statRowElements } };
        Children = [statScroll];
    }

    /// <summary>Called before it is shown.</summary>
    public void WillEnter()
    {
        var camera = Game.World.Camera;
        startCameraOffset ??= camera.Ahead;
        camera.Ahead = CAMERA_OFFSET;
        LoadStats();
    }

    /// <summary>Called when it is shown, and again when somebody asks for it who may want to point at a stat.</summary>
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

    /// <summary>Called when it begins to go.</summary>
    public void WillExit()
    {
        if (startCameraOffset is { } offset)
        {
            Game.World.Camera.Ahead = offset;
            startCameraOffset = null;
        }
    }

    /// <summary>What trains a stat.</summary>
    public Node? ButtonOf(StatType statType) => Array.Find(statRowElements, row => row.StatType == statType)?.TutorialPos;

    /// <summary>Brings a stat to the middle and points at it.</summary>
    /// <param name="statType">The stat.</param>
    /// <param name="timeOff">After how many seconds the hand goes; if not above 0, it stays.</param>
    public void ShowTutorialEnhanceStat(StatType statType, float timeOff)
    {
        HideTutorialHand();
        if (Array.Find(statRowElements, row => row.StatType == statType) is not { } row)
        {
            return;
        }

        UtilityGame.ScrollToCenter(statScroll, row, axis: 1, ScrollTime);
        TutorialHand.PointAt(this, row.TutorialPos, TutorialHandDirection.left_up, afterFrames: 1);
        if (timeOff > 0 && PlayerService.QuestService.GetCurrentMainQuestId() > LAST_QUEST_WITH_LASTING_HAND)
        {
            handEnd = After(timeOff, () => TutorialHand.Hide(this), realTime: true);
        }
    }

    public void HideTutorialHand()
    {
        handEnd.Stop();
        TutorialHand.Hide(this);
    }

    protected override void Created()
    {
        WorldMessenger.Sub<StatMaxLevel>(LoadStats).AddTo(this);

        // What was to be trained is trained.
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
            ShowTutorialEnhanceStat((StatType)message.TargetId, HandTime);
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
