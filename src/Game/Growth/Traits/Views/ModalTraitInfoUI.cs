using Effect;
using Trait;

[assembly: ModalView<ModalTraitInfoUI>(ModalType.modal_trait_info)]

namespace Trait;

/// <summary>The modal with all traits in all rarities, and the chance of each rarity.</summary>
public sealed class ModalTraitInfoUI : Modal
{
    private readonly TraitConfigData config = PlayerService.TraitService.Config;

    public override IReadOnlyList<Sample> Samples => [new("all")];

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.TRAIT_INFO))
    {
        TitleIcon = "icon_currency/trait_key",
        HasCloseButton = true,
        Gap = 14,
        Children =
        [
            MakeTableRow("ui/well", new Spacer(), row => new Column
            {
                Gap = 2,
                Children =
                [
                    new Picture(LoadSpriteService.LoadTraitRarityIcon(row.Rarity)) { Size = 62, Anchor = Anchor.Top },
                    new Label($"{row.Rate * 100:N2}%", TextStyle.Secondary with { Size = 24 }) { Align = TextAlign.Center },
                ],
            }),
            new ScrollView
            {
                FadesEdges = true,
                MaxHeight = 1290,
                Content = new Column { Gap = 12, Padding = (0, 0, 0, 12), Children = [.. config.Traits.Select(MakeTraitRow)] },
            },
        ],
    };

    private Row MakeTraitRow(TraitBuffCsv trait) => MakeTableRow(
        "ui/row",
        new Picture(LoadSpriteService.LoadEffectIcon(trait.Effect)) { Anchor = Anchor.Fill },
        row => new Label(config.GetEffect(trait.Id, row.Rarity)!.Value.GetSignedValue(), TextStyle.Strong with { Size = 25 })
        {
            Align = TextAlign.Center,
            Color = RarityService.GetTextColor(RarityEnum.exotic - (int)row.Rarity),
        },
        new Label(trait.Effect.GetDetail(), TextStyle.Strong with { Color = Palette.Gold }));

    /// <summary>Makes a row with a column for each rarity. The columns have the same width in all rows.</summary>
    private Row MakeTableRow(string background, Node firstCell, Func<TraitRarityRateCsv, Node> makeCell, params Node[] nodesAbove) => new()
    {
        Background = background,
        Padding = (18, 12, 12, 18),
        Gap = 14,
        Children =
        [
            new Box { Size = 76, Children = [firstCell] },
            new Column
            {
                Grow = 1,
                Gap = 6,
                Children =
                [
                    .. nodesAbove,
                    new Grid { Columns = config.Rarities.Count, Align = Anchor.Fill, Children = [.. config.Rarities.Select(makeCell)] },
                ],
            },
        ],
    };
}
