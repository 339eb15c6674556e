using Effect;
using Trait;

[assembly: ModalView<ModalTraitSynergyUI>(ModalType.modal_trait_synergy)]

namespace Trait;

/// <summary>The modal with all synergies of traits, and their bonuses for two, three or five traits.</summary>
public sealed class ModalTraitSynergyUI : Modal
{
    private readonly TraitService service = PlayerService.TraitService;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("none"),
        new("some")
        {
            Prepare = static () =>
            {
                PlayerService.MoneyService.AddMoney(TraitService.TRAIT_MONEY_TYPE, 5);
                PlayerService.TraitService.ChangeTrait();
            },
        },
    ];

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.TRAIT_SYNERGY))
    {
        TitleIcon = "icon_trait_synergy/Dragon",
        HasCloseButton = true,
        Gap = 14,
        Children =
        [
            new Label(Text(LocalizeConstant.TRAIT_SYNERGY_DES), TextStyle.Secondary)
            {
                Wraps = true,
                Align = TextAlign.Center,
                Margin = (0, 0, 0, 10),
            },
            .. Enum.GetValues<TraitSynergy>().Select(MakeSynergyRow),
        ],
    };

    private Row MakeSynergyRow(TraitSynergy synergy)
    {
        var reachedBonus = service.Config.GetSynergyBonus(synergy, service.GetActiveTraitSynergy(synergy));
        var name = TextOf(LocalizeConstant.TRAIT_TYPE_NAME, synergy);
        return new Row
        {
            Background = reachedBonus is null ? "ui/row" : "ui/row_highlight",
            Padding = (24, 16, 20, 26),
            Gap = 26,
            Children =
            [
                new Column
                {
                    Width = 130,
                    Gap = 6,
                    Children =
                    [
                        new Picture(LoadSpriteService.LoadTraitSynergyIcon(synergy))
                        {
                            Size = 124, Anchor = Anchor.Middle, Alpha = reachedBonus is null ? 0.5f : 1,
                        },
                        new Label(
                            Text(LocalizeConstant.LV_X, reachedBonus?.SetRequired ?? 0),
                            TextStyle.Strong with { Color = reachedBonus is null ? Palette.Secondary : Palette.Gold })
                        {
                            Align = TextAlign.Center,
                        },
                    ],
                },
                new Column
                {
                    Grow = 1,
                    Gap = 6,
                    Children =
                    [
                        new Label(name, TextStyle.Heading),
                        .. service.Config.GetSynergyBonuses(synergy).Select(step => new Label(
                            $"({step.SetRequired})  {step.Effect.GetDetail()} {step.Effect.GetSignedValue()}",
                            TextStyle.Row with { Size = 28, Color = step == reachedBonus ? Palette.Gold : TextStyle.Row.Color })
                        {
                            Background = "ui/well",
                            Padding = (18, 6),
                        }),
                    ],
                },
            ],
        };
    }
}
