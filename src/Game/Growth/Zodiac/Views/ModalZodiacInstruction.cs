using Character;
using Effect;

[assembly: ModalView<Zodiac.ModalZodiacInstruction>(ModalType.modal_zodiac_instruction)]

namespace Zodiac;

/// <summary>The help about the zodiac: how stars work, the bonuses of levels, and the chances of a ticket.</summary>
public sealed class ModalZodiacInstruction : Modal
{
    private const float PageHeight = 1120;
    private const float PictureWidth = 260;

    private readonly ZodiacService service = PlayerService.ZodiacService;
    private readonly ModalPanel panel = new() { Hue = Hues.Zodiac, TitleIcon = "icon_expedition/zodiac", HasCloseButton = true };
    private readonly PageDots dots = new(3) { Anchor = Anchor.Middle };
    private readonly BaseButtonUI prevBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.BACK)) { Width = 250, Height = 104 };
    private readonly BaseButtonUI nextBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.NEXT)) { Width = 250, Height = 104 };
    private (string Title, Node Content)[] pages = [];
    private int currentPage;

    public override IReadOnlyList<Sample> Samples => [new("how"), new("levels", 1), new("chances", 2)];

    public override void Initialize(object[] args) => ShowPage(args is [int first] ? first : 0);

    protected override Node Build()
    {
        prevBtn.Clicked = () => ShowPage(currentPage - 1);
        nextBtn.Clicked = () => ShowPage(currentPage + 1);
        pages =
        [
            (LocalizeConstant.ZODIAC_HELP, MakeHelpPage()),
            (LocalizeConstant.ZODIAC_HELP_LEVELS, MakeLevelsPage()),
            (LocalizeConstant.ZODIAC_HELP_CHANCES, MakeChancesPage()),
        ];
        panel.Add(new Box { Height = PageHeight, Children = [.. pages.Select(static page => page.Content)] });
        panel.Add(new Row { Children = [prevBtn, new Box { Grow = 1, Children = [dots] }, nextBtn] });
        return panel;
    }

    private static Column MakeHelpPage()
    {
        var sign = new SignPicture(ZodiacType.leo, 240, []) { Anchor = Anchor.Middle };
        sign.LoadLines();
        return new Column
        {
            Gap = 14,
            Children =
            [
                new HelpRow(new Picture(LoadSpriteService.LoadCurrencyIcon(MoneyType.zodiac_ticket)) { Size = 190 },
                    LocalizeConstant.ZODIAC_HELP_TICKET, LocalizeConstant.ZODIAC_HELP_TICKET_DES, PictureWidth) { Grow = 1 },
                new HelpRow(new Picture(LoadSpriteService.LoadHolderZodiacStarRarity(RarityEnum.legendary)) { Size = 190 },
                    LocalizeConstant.ZODIAC_HELP_HOLD, LocalizeConstant.ZODIAC_HELP_HOLD_DES, PictureWidth) { Grow = 1 },
                new HelpRow(sign, LocalizeConstant.ZODIAC_HELP_WAKE, LocalizeConstant.ZODIAC_HELP_WAKE_DES, PictureWidth) { Grow = 1 },
            ],
        };
    }

    private static Row MakeBonusRow(StatType stat, float value) => new()
    {
        Grow = 1,
        Gap = 12,
        Children =
        [
            new Picture(LoadSpriteService.LoadStatIcon(stat)) { Size = 50 },
            new Label(EffectData.OfStat(stat, value).GetSignedValue(), TextStyle.Strong with { Color = Palette.Good }),
        ],
    };

    private ScrollView MakeLevelsPage() => new()
    {
        FadesEdges = true,
        Content = new Column
        {
            Gap = 8,
            Children =
            [
                .. service.Config.Levels.Select(level => new Row
                {
                    Height = 84,
                    Padding = (28, 0, 28, 6),
                    Background = level.Level == service.GetZodiacLevel() ? "ui/row_highlight" : "ui/row",
                    Children =
                    [
                        new Box
                        {
                            Width = 190,
                            Align = Anchor.Left,
                            Children = [new LevelRing(70, 6, new Label($"{level.Level}", TextStyle.Strong) { Anchor = Anchor.Middle })],
                        },
                        MakeBonusRow(StatType.attack, level.AttackBuff),
                        MakeBonusRow(StatType.health, level.HpBuff),
                    ],
                }),
            ],
        },
    };

    private Column MakeChancesPage()
    {
        var totalRate = service.Config.Rolls.Sum(static roll => roll.Rate);
        return new Column
        {
            Gap = 8,
            Children =
            [
                .. service.Config.Rolls.Select(roll => new Row
                {
                    Height = 102,
                    Padding = (14, 8, 28, 14),
                    Gap = 22,
                    Background = "ui/row",
                    Children =
                    [
                        new Box
                        {
                            Size = 80,
                            Background = "ui/well",
                            Children =
                            [
                                new Picture(LoadSpriteService.LoadIcon(roll.Reward.ResourceType, roll.Reward.ResourceId))
                                {
                                    Size = 62,
                                    Anchor = Anchor.Middle,
                                },
                            ],
                        },
                        new Label(GetName(roll.Reward), TextStyle.Strong)
                        {
                            Grow = 1,
                            Color = roll.StarRarity == RarityEnum.none ? null : RarityService.GetTextColor(roll.StarRarity),
                        },
                        new Label($"{roll.Rate / totalRate * 100:N2}%", TextStyle.Strong),
                    ],
                }),
            ],
        };
    }

    private static string GetName(ResourceItem reward) =>
        reward is { ResourceType: ResourceType.money, ResourceId: (int)MoneyType.zodiac_exp }
            ? Text(LocalizeConstant.ZODIAC_EXP_X, reward.ResourceBigNumber.GetValueInInteger())
            : LocalizeService.GetLocalizeResourceName(reward.ResourceType, reward.ResourceId);

    private void ShowPage(int newPage)
    {
        currentPage = newPage;
        panel.Title = Text(pages[currentPage].Title);
        dots.CurrentPage = currentPage;
        prevBtn.SetInteractable(currentPage > 0);
        nextBtn.SetInteractable(currentPage < pages.Length - 1);
        foreach (var (i, (_, content)) in pages.Index())
        {
            content.Active = i == currentPage;
        }
    }
}
