using GiftCodeClient;
using Mail;

[assembly: ModalView<ModalMailUI>(ModalType.modal_mail)]

namespace Mail;

/// <summary>The mailbox. If it is empty, or without an internet connection, it shows a sleeping owl.</summary>
public sealed class ModalMailUI : Modal
{
    private readonly List<MailItemViewUI> items = [];
    private readonly Column letterList = new() { Gap = 16 };
    private readonly Label emptyTitle = new(TextStyle.Title) { Align = TextAlign.Center };
    private readonly Label emptyText = new(TextStyle.Message with { Color = Palette.Secondary }) { Align = TextAlign.Center, Wraps = true };
    private readonly MainButton receiveAllBtn = new(ButtonStyle.Gold, Text(LocalizeConstant.CLAIM_ALL))
    {
        Anchor = Anchor.Top,
        Width = 540,
        Margin = (0, 14, 0, 0),
    };
    private readonly ScrollView scroll;
    private readonly Column emptyObj;

    public ModalMailUI()
    {
        // A tall window has room for more letters.
        scroll = new ScrollView { FadesEdges = true, MaxHeight = 1250 + (2 * Board.ExtraHeight), Content = letterList };
        emptyObj = new Column
        {
            Gap = 18,
            Padding = (10, 0, 10, 30),
            Children = [FigureFrame.MakeEmptyState(), emptyTitle, emptyText],
        };
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("many") { Prepare = static () => DeliverLettersUpTo(240) },
        new("two") { Prepare = static () => DeliverLettersUpTo(26) },
        new("code left") { Prepare = static () => LeaveGiftCodeUnused() },
        new("empty") { Prepare = static () => MarkAllReceived() },
        new("offline") { Prepare = static () => Platform.PlatformServices.Current.Faults.Offline = true },
    ];

    private static MailService Service => PlayerService.MailService;

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<NewDayMessage>(ShowMails).AddTo(this);
        WorldMessenger.Sub<GiftCodeUsed>(ShowMails).AddTo(this);
        receiveAllBtn.Clicked = OnClickedReceiveAllBtn;
        Service.DeliverDueLetters();
        ShowMails();
    }

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.MENU_MAIL))
    {
        TitleIcon = "icon_menu/mail",
        HasCloseButton = true,
        Padding = (ModalPanel.SidePadding, 112, ModalPanel.SidePadding, ModalPanel.BottomPadding),
        Gap = 16,
        Children = [scroll, emptyObj, receiveAllBtn],
    };

    private static void DeliverLettersUpTo(int quest)
    {
        PlayerService.QuestService.CheatMainQuest(quest);
        Service.DeliverDueLetters();
    }

    private static void LeaveGiftCodeUnused()
    {
        DeliverLettersUpTo(26);
        Service.GetMails()[1].Mail.MailState = MailState.readed;
    }

    private static void MarkAllReceived()
    {
        foreach (var letter in Service.GetMails())
        {
            letter.Mail.MailState = MailState.received;
        }
    }

    private void ShowMails()
    {
        var isOnline = UtilityGame.CheckInternetConnection();
        var mails = isOnline ? Service.GetMails() : [];
        while (items.Count < mails.Count)
        {
            items.Add(letterList.Add(new MailItemViewUI()));
        }

        for (var i = 0; i < items.Count; i++)
        {
            items[i].Active = i < mails.Count;
            if (items[i].Active)
            {
                items[i].SetData(mails[i], HandleOnReceiveMail, HandleOnViewAd, HandleOnExpired);
            }
        }

        scroll.Active = receiveAllBtn.Active = mails.Count > 0;
        emptyObj.Active = mails.Count == 0;
        receiveAllBtn.SetInteractable(mails.Any(MailService.CanReceive));
        receiveAllBtn.SetNoti(receiveAllBtn.Interactable);
        emptyTitle.Text = Text(isOnline ? LocalizeConstant.MAIL_EMPTY_TITLE : LocalizeConstant.MAIL_OFFLINE_TITLE);
        emptyText.Text = Text(isOnline ? LocalizeConstant.MAIL_EMPTY_DES : LocalizeConstant.MAIL_OFFLINE_DES);
    }

    private void HandleOnReceiveMail(Letter letter)
    {
        if (letter.HasUnclaimedCode)
        {
            MailService.OpenGiftCodeModal(letter).Forget();
        }
        else
        {
            ShowReceivedRewards(Service.Receive(letter));
        }
    }

    private void HandleOnViewAd(Letter letter) => Service.ReceiveByAd(letter, ShowReceivedRewards);

    private void ShowReceivedRewards(ResultCode result)
    {
        UIService.ShowResult(result);
        ShowMails();
    }

    private void HandleOnExpired()
    {
        Service.DeliverDueLetters();
        ShowMails();
    }

    private void OnClickedReceiveAllBtn()
    {
        if (Service.ReceiveAllMails() is { LogicCode: LogicCode.SUCCESS } result)
        {
            ShowReceivedRewards(result);
        }
        else
        {
            UIService.ShowLogicCodePopup(LogicCode.NEED_CONNECT_INTERNET);
        }
    }
}
