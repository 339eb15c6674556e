using Effect;
using Trait;

[assembly: ModalView<ModalTraitInfoUI>(ModalType.modal_trait_info)]

namespace Trait;

/// <summary>All traits at all grades, and how often each grade comes.</summary>
public sealed class ModalTraitInfoUI : Modal
{
    private readonly TraitConfigData config = PlayerService.TraitService.Config;

    public override IReadOnlyList<Sample> Samples => [new("all")];

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.TRAIT_INFO))
    {
        HasClose = true,
        Children =
        [
            new Scroll
            {
                Fades = true,
                MaxHeight = 1400,
                Content = new Column { Gap = 14, Padding = (0, 4, 0, 20), Children = [.. config.Traits.Select(MakeTrait)] },
            },
        ],
    };

    // The name stands where an eighth grade would.
    private Grid MakeTrait(TraitBuffCsv trait) => new()
    {
        Columns = 2,
        Gap = 10,
        Align = Anchor.Fill,
        Background = "ui/row",
        Padding = (16, 14, 16, 24),
        Children =
        [
            new Row
            {
                Gap = 14,
                Padding = (10, 0),
                Children =
                [
                    new Picture(LoadSpriteService.LoadEffectIcon(trait.Effect)) { Size = 58 },
                    new Label(trait.Effect.GetDetail(), TextStyle.Strong with { Color = Palette.Gold })
                    {
                        Grow = 1,
                        Wraps = true,
                        MaxLines = 2,
                    },
                ],
            },
            .. config.Rarities.Reverse().Select(row => new Row
            {
                Height = 66,
                Background = "ui/well",
                Padding = (14, 0, 18, 0),
                Gap = 14,
                Children =
                [
                    new Picture(LoadSpriteService.LoadTraitRarityIcon(row.Rarity)) { Size = 48 },
                    new Label(config.GetEffect(trait.Id, row.Rarity)!.Value.GetChange(), TextStyle.Strong) { Grow = 1 },
                    new Label($"{row.Rate * 100:0.00}%", TextStyle.Small with { Color = Palette.Soft }),
                ],
            }),
        ],
    };
}
