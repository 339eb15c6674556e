using EventLetter;

[assembly: SheetView<SheetEventLetterGacha>(SheetType.sheet_event_letter_gacha)]

namespace EventLetter;

/// <summary>The sheet with the pool of prizes, and the button that draws one for a ticket.</summary>
public sealed class SheetEventLetterGacha : Sheet
{
    private readonly EventLetterService service = PlayerService.EventService.EventLetterService;
    private readonly EventLetterItemGachaUI[] itemGachaUis;
    private readonly Label remainPrizesTxt = new(TextStyle.Heading) { Align = TextAlign.Center };
    private readonly Label noTicketTxt = new(Text(LocalizeConstant.EVENT_LETTER_NO_TICKET), TextStyle.Secondary)
    {
        Align = TextAlign.Center,
        Wraps = true,
    };

    private readonly NumberLabel ticketTxt = new(TextStyle.Title);
    private readonly BaseButtonUI gachaBtn;

    public SheetEventLetterGacha()
    {
        itemGachaUis = [.. service.GetItemGachaConfigs().Select(static prize => new EventLetterItemGachaUI(prize))];
        gachaBtn = new BaseButtonUI(ButtonStyle.Green)
        {
            Width = 560,
            Height = 124,
            Anchor = Anchor.Top,
            Clicked = OnClickedGachaBtn,
            Children =
            [
                new Label(Text(LocalizeConstant.DRAW), TextStyle.Title),
                new Picture(LoadSpriteService.LoadEventLetterTicket()) { Size = 84 }, ticketTxt,
            ],
        };
    }

    public override void WillEnter(object[] args) => ReloadData();

    protected override Node Build() => new Column
    {
        Gap = 24,
        Padding = (0, 22, 0, 0),
        Children =
        [
            remainPrizesTxt,
            new Grid { Columns = 4, Gap = 14, RowGap = 22, Children = [.. itemGachaUis] },
            new Spacer(), noTicketTxt, gachaBtn,
        ],
    };

    private void ReloadData()
    {
        foreach (var prize in itemGachaUis)
        {
            prize.LoadRemainGacha();
        }

        var prizesLeft = service.GetItemGachaConfigs().Sum(service.GetRemaining);
        var tickets = service.GetTicket();
        remainPrizesTxt.Text = Text(LocalizeConstant.REMAINING_PRIZES_X, $"<color=yellow>{prizesLeft}</color>/{service.MaxNumberGacha()}");
        noTicketTxt.Visible = tickets == 0 && prizesLeft > 0;
        ticketTxt.Set(tickets, 1);
        gachaBtn.SetSprite(tickets > 0 && prizesLeft > 0);
    }

    private void OnClickedGachaBtn()
    {
        if (UIService.ShowResult(service.GetItemGacha()))
        {
            ReloadData();
        }
    }
}
