using Enemy;

namespace Mail;

/// <summary>A letter in the mailbox: its reward, text, sender and time left, and a button to claim it.</summary>
public sealed class MailItemViewUI : Row
{
    private readonly Label mailTitleTxt = new(TextStyle.Heading) { Wraps = true };
    private readonly Label mailDescriptionTxt = new(TextStyle.Secondary) { Wraps = true };
    private readonly Picture senderImg = new() { Size = 50 };
    private readonly Label senderTxt = new(TextStyle.Strong with { Size = 28 }) { Grow = 1 };
    private readonly Row sender;
    private readonly ModuleUiItemReward rewardUI = new(140);
    private readonly Picture codeImg = new("icon_menu/gift") { Size = 140 };
    private readonly TimeRemainUI timeRemainUI = new(hasClock: true) { Style = TextStyle.Row with { Size = 27, Color = Palette.Gold } };
    private readonly AdsButtonUI adBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.CLAIM));
    private readonly BaseButtonUI receiveBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.CLAIM));

    public MailItemViewUI()
    {
        sender = new Row { Gap = 10, Children = [senderImg, senderTxt] };
        MinHeight = 176;
        Background = "ui/row";
        Padding = (16, 18, 16, 24);
        Gap = 18;
        (adBtn.Width, adBtn.Height) = (receiveBtn.Width, receiveBtn.Height) = (196, 104);
        Children =
        [
            rewardUI, codeImg,
            new Column { Grow = 1, Gap = 4, Children = [mailTitleTxt, mailDescriptionTxt, sender, timeRemainUI] },
            adBtn, receiveBtn,
        ];
    }

    /// <param name="letter">The letter.</param>
    /// <param name="onReceive">Called when the button to claim is clicked.</param>
    /// <param name="onViewAd">Called when the button to claim by watching an ad is clicked.</param>
    /// <param name="onExpired">Called when the letter expires.</param>
    public void SetData(Letter letter, Action<Letter> onReceive, Action<Letter> onViewAd, Action onExpired)
    {
        var (mail, row) = letter;
        mailTitleTxt.Text = Text(row.MailTitleKey);
        ShowText(Text(row.MailDescriptionKey), (row as MailQuestDataCsv)?.Sender);
        rewardUI.Active = row.Rewards.Count > 0 && !letter.HasUnclaimedCode;
        if (rewardUI.Active)
        {
            rewardUI.InitData(row.Rewards[0], isShowPreview: true);
        }

        codeImg.Active = letter.HasUnclaimedCode;
        adBtn.Active = row.MailType == MailType.ad;
        adBtn.Clicked = () => onViewAd(letter);
        receiveBtn.Active = row.MailType == MailType.receive;
        receiveBtn.Clicked = () => onReceive(letter);
        timeRemainUI.Active = letter.IsQuestMail && !letter.HasUnclaimedCode;
        timeRemainUI.SetData(
            timeRemainUI.Active ? TimeService.ClampEnd(mail.TimeExpire, row.TimeExpire) - TimeService.CurrentTime : default,
            onExpired, showDays: true);
    }

    /// <summary>Shows the text of a letter. If a boss signs it, the last line is his name.</summary>
    private void ShowText(string text, EnemyType? boss)
    {
        var signatureStart = boss is null ? -1 : text.LastIndexOf('\n');
        mailDescriptionTxt.Text = signatureStart < 0 ? text : text[..signatureStart];
        sender.Active = signatureStart >= 0;
        if (sender.Active)
        {
            senderTxt.Text = text[(signatureStart + 1)..];
            senderImg.Key = LoadSpriteService.LoadBossIcon(boss!.Value);
        }
    }
}
