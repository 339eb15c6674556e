using Direction;
using EventLetter;

[assembly: SheetView<SheetEventLetterCollect>(SheetType.sheet_event_letter_collect)]

namespace EventLetter;

/// <summary>The sheet with the player's letters, where whole words are exchanged for tickets.</summary>
public sealed class SheetEventLetterCollect : Sheet
{
    private readonly EventLetterService service = PlayerService.EventService.EventLetterService;
    private readonly LetterUI[] lettersUis = [.. EventLetterService.LetterIds.Select(static id => new LetterUI(id))];
    private readonly BaseButtonUI gotoDungeonBtn;
    private readonly SpentButtonUI exchangeBtn;

    public SheetEventLetterCollect()
    {
        gotoDungeonBtn = new BaseButtonUI(ButtonStyle.Blue)
        {
            Grow = 1,
            Height = 124,
            Clicked = static () => OnClickedGotoDungeon().Forget(),
            Children = [new Picture("icon_menu/dungeon") { Size = 74 }, new Label(Text(LocalizeConstant.TO_DUNGEONS), TextStyle.Button)],
        };
        exchangeBtn = new SpentButtonUI(text: Text(LocalizeConstant.EXCHANGE))
        {
            Grow = 1,
            Height = 124,
            StackedFontSize = 36,
            Clicked = OnClickedExchangeBtn,
        };
    }

    public override void WillEnter(object[] args)
    {
        LoadData();
        service.FirstShowEvent();
    }

    protected override Node Build() => new Column
    {
        Gap = 24,
        Padding = (0, 22, 0, 0),
        Children =
        [
            new Label(Text(LocalizeConstant.EVENT_LETTER_HINT), TextStyle.Message with { Color = Palette.Secondary })
            {
                Align = TextAlign.Center,
                Wraps = true,
            },
            new Grid { Columns = 4, Gap = 14, RowGap = 18, Align = Anchor.Fill, Children = [.. lettersUis] },
            new Column
            {
                Background = "ui/well",
                Padding = (24, 20),
                Gap = 10,
                Children =
                [
                    new Row
                    {
                        Align = Anchor.Middle,
                        Gap = 6,
                        Children =
                        [
                            .. EventLetterService.LetterIds
                                .Select(static id => new Picture(LoadSpriteService.LoadEvenLetter(id)) { Size = 72 }),
                            new Picture("ui/onward") { Size = 60, Margin = (20, 0) },
                            new Picture(LoadSpriteService.LoadEventLetterTicket()) { Size = 100 },
                        ],
                    },
                    new Label(Text(LocalizeConstant.EVENT_LETTER_WORD_DES), TextStyle.Secondary) { Align = TextAlign.Center, Wraps = true },
                ],
            },
            new Spacer(),
            new Row { Gap = 20, Children = [gotoDungeonBtn, exchangeBtn] },
        ],
    };

    private static async Task OnClickedGotoDungeon()
    {
        await UIService.CloseAllModalsAsync();
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.dungeon, -1);
    }

    private void LoadData()
    {
        foreach (var letter in lettersUis)
        {
            letter.SetData(service.GetLetterQuantity(letter.Id));
        }

        var wordCount = service.GetNumberCanExchange();
        exchangeBtn.SetData($"{wordCount}/1", canInteractable: wordCount > 0);
        exchangeBtn.SetNoti(wordCount > 0);
    }

    private void OnClickedExchangeBtn()
    {
        if (UIService.ShowResult(service.ExchangeTicket()))
        {
            LoadData();
        }
    }
}
