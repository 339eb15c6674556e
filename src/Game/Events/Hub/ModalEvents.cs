using Events.Message;
using PubSub.Scope;
using ServerAdminDatabase;
using Tutorial;
using Tutorial.Message;
using UnlockFeature.Message;

[assembly: ModalView<Events.ModalEvents>(ModalType.modal_events)]

namespace Events;

/// <summary>The list of events: those that run, those that are still locked, and those between two seasons.</summary>
public sealed class ModalEvents : Modal
{
    private readonly UIEventElement[] eventElements =
        [.. EventEntrances.All.Select(static entrance => new UIEventElement(entrance))];

    private readonly Column eventParent = new() { Gap = 18 };
    private readonly Label statusTxt = new(TextStyle.Message with { Color = Palette.Secondary })
    {
        Align = TextAlign.Center,
        Wraps = true,
        Margin = (40, 0),
    };

    private readonly Column emptyState;

    public ModalEvents() => emptyState = new Column { Padding = (10, 0, 10, 30), Children = [FigureFrame.MakeEmptyState(), statusTxt] };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("at first")
        {
            Prepare = static () => PrepareSamplePlayer(90, EventType.event_login, EventType.event_letter, EventType.event_angry_giant),
        },
        new("around New Year") { Prepare = static () => PrepareSamplePlayer(144, Enum.GetValues<EventType>()) },
        new("nothing") { Prepare = static () => PrepareSamplePlayer(90), Seconds = 12 },
    ];

    /// <summary>Points the tutorial hand at the button of an event.</summary>
    public void ShowTutorialHand(EventType eventType)
    {
        if (Array.Find(eventElements, element => element.EventType == eventType) is { } element)
        {
            TutorialHand.PointAt(this, element.EnterButton, TutorialHandDirection.left_up, afterFrames: 2);
        }
    }

    public void HideTutorialHand() => TutorialHand.Hide(this);

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(Load).AddTo(this);
        WorldMessenger.Sub<EventTimesMessage>(Load).AddTo(this);
        WorldMessenger.Sub<UnlockNewFeatureMessage>(Load).AddTo(this);
        Load();

        void Load() => LoadData().Forget();
    }

    public override void DidPushEnter() =>
        WorldMessenger.Pub<TutorialScope, TutorialOpenModalMessage>(new TutorialOpenModalMessage(ModalType.modal_events));

    protected override Node Build() => new ModalPanel(Text("feature_name_events"))
    {
        TitleIcon = "icon_menu/events",
        Width = 1000,
        HasCloseButton = true,
        Children = [emptyState, eventParent],
    };

    private static void PrepareSamplePlayer(int questId, params EventType[] types)
    {
        PlayerService.QuestService.CheatMainQuest(questId);
        PlayerService.EventService.CheatSeasons(7, types);
    }

    private async Task LoadData()
    {
        if (!UtilityGame.CheckInternetConnection())
        {
            await UIService.CloseModalAsync(this, playAnimation: false);
            UIService.ShowLogicCodePopup(LogicCode.NEED_CONNECT_INTERNET);
            return;
        }

        (eventParent.Active, emptyState.Active) = (false, true);
        statusTxt.Text = Text(LocalizeConstant.LOADING_DATA);
        var activeEvents = await PlayerService.EventService.GetActiveEventTimes();
        if (IsAlive)
        {
            statusTxt.Text = Text(LocalizeConstant.NOT_HAVE_EVENTS);
            (eventParent.Active, emptyState.Active) = (activeEvents.Count > 0, activeEvents.Count == 0);
            LoadElements(activeEvents);
        }
    }

    private void LoadElements(IReadOnlyList<EventTime> activeEvents)
    {
        foreach (var element in eventElements)
        {
            element.InitData(activeEvents.FirstOrDefault(time => time.EventType == element.EventType));
        }

        foreach (var element in eventElements.OrderBy(static element => element.SortOrder).ToArray())
        {
            eventParent.Add(element);
        }
    }
}
