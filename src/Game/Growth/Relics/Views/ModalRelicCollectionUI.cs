using Relic;

[assembly: ModalView<ModalRelicCollectionUI>(ModalType.modal_relic_collection)]

namespace UI;

/// <summary>The modal with all relics of the game, found or not, sorted by kind.</summary>
public sealed class ModalRelicCollectionUI : Modal
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("none"),
        new("all")
        {
            Prepare = static () =>
            {
                PlayerService.RelicService.CheatFindAll();
                PlayerService.RelicService.SetCollapsed(RelicType.R2, true);
            },
        },
    ];

    protected override Node Build() => new ModalPanel(Text("feature_name_relic"))
    {
        Hue = Hues.Relics,
        TitleIcon = "icon_currency/relic",
        HasCloseButton = true,
        Anchor = Anchor.FillHeight,
        Margin = (0, 180),
        Children =
        [
            new ScrollView
            {
                FadesEdges = true,
                Grow = 1,
                Content = new Column
                {
                    Gap = 14,
                    Children =
                    [
                        .. Enum.GetValues<RelicType>().Where(static type => type >= RelicType.R1)
                            .Select(static type => new RelicCollectionUI(type)),
                    ],
                },
            },
        ],
    };
}
