using EventLetter.Message;
using Events;
using Notification;

[assembly: ModalView<EventLetter.ModalEventLetterMain>(ModalType.modal_event_letter)]

namespace EventLetter;

/// <summary>The modal of the letter event, with the player's letters and the prizes.</summary>
public sealed class ModalEventLetterMain : Modal
{
    private readonly EventLetterService service = PlayerService.EventService.EventLetterService;
    private readonly SeasonTimeUI timeRemainUI = new() { HidesText = true };
    private readonly NumberLabel dialogTicketOwned = new(TextStyle.Heading);
    private readonly SheetCustomMenuBarController sheetCustomMenuBar = new(
        isFrame: false,
        new SheetTab(SheetType.sheet_event_letter_collect, LocalizeConstant.EVENT_LETTERS)
        {
            Notification = NotificationType.event_letter_exchange,
        },
        new SheetTab(SheetType.sheet_event_letter_gacha, LocalizeConstant.EVENT_PRIZES)
        {
            Notification = NotificationType.event_letter_gacha,
        })
    {
        Height = 1110,
    };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("first look") { Prepare = static () => PrepareSamplePlayer(5, 0, 0) },
        new("letters") { Prepare = static () => PrepareSamplePlayer(23, 3, 0) },
        new("prizes", SheetType.sheet_event_letter_gacha) { Prepare = static () => PrepareSamplePlayer(9, 8, 11) },
        new("all drawn", SheetType.sheet_event_letter_gacha) { Prepare = static () => PrepareSamplePlayer(9, 2, 24) },
    ];

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<EventLetterOnGachaMessage>(LoadDialogTicketOwned).AddTo(this);
        WorldMessenger.Sub<EventLetterOnExchangeMessage>(LoadDialogTicketOwned).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(LoadData).AddTo(this);
        LoadData();
        if (args is [SheetType sheet])
        {
            sheetCustomMenuBar.GoToSheet(sheet);
        }
    }

    protected override Node Build() => new ModalPanel(Text("feature_name_event_letter"))
    {
        Width = 1000,
        HasCloseButton = true,
        Children =
        [
            new EventHeader(EventType.event_letter, timeRemainUI, new Row
            {
                Gap = 12,
                Children = [new Picture(LoadSpriteService.LoadEventLetterTicket()) { Size = 64 }, dialogTicketOwned],
            }),
            sheetCustomMenuBar,
        ],
    };

    private static void PrepareSamplePlayer(int letters, int tickets, int draws)
    {
        PlayerService.EventService.CheatSeasons(7, EventType.event_letter);
        var service = PlayerService.EventService.EventLetterService;
        for (; letters > 0; letters--)
        {
            service.OnGetLetter(new ResourceItem(ResourceType.event_letter_letter, (letters * 3 % 8) + 1, letters % 4));
        }

        var collection = Singleton.Of<PlayerEventSaveLoadService>().GetSnapshot<PlayerEventLetterCollection>(EventType.event_letter)!;
        collection.Ticket = tickets;
        foreach (var prize in service.GetItemGachaConfigs().Reverse())
        {
            var drawCount = Math.Min(draws, prize.NumberInPool);
            PlayerEventLetterCollection.AddToCount(collection.ItemGacha, prize.Id, drawCount);
            draws -= drawCount;
        }
    }

    private void LoadData()
    {
        timeRemainUI.SetData(service.GetEventTime());
        LoadDialogTicketOwned();
        sheetCustomMenuBar.WillEnter();
    }

    private void LoadDialogTicketOwned() => dialogTicketOwned.Set($"x{service.GetTicket()}");
}
