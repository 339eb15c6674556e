[assembly: ModalView<WorldLand.ModalWorldLevel>(ModalType.modal_world_level)]

namespace WorldLand;

/// <summary>The list of all world levels with their rewards.</summary>
public sealed class ModalWorldLevel : Modal
{
    private const float ScrollSeconds = 0.5f;

    private readonly ScrollView scroll = new() { Grow = 1, FadesEdges = true };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("new"),
        new("far", 0) { Prepare = static () => PlayerService.WorldLandService.OnReceiveWorldExp(60_000), Seconds = 3 },
        new("done", 0) { Prepare = static () => PlayerService.WorldLandService.OnReceiveWorldExp(int.MaxValue), Seconds = 3 },
    ];

    public override void DidPushEnter()
    {
        if (scroll.Content is { } list &&
            list.Children.ElementAtOrDefault(PlayerService.WorldLandService.GetWorldLevel() - 1) is Node currentRow)
        {
            scroll.ScrollTo(currentRow, ScrollSeconds);
        }
    }

    protected override Node Build()
    {
        var worldLand = PlayerService.WorldLandService;
        scroll.Content = new Column
        {
            Gap = 12,
            Children = [.. worldLand.Config.Levels.Select(level => new WorldLevelElement(level, worldLand.GetWorldLevel()))],
        };
        return new ModalPanel(Text(LocalizeConstant.WORLD_LEVEL_TITLE))
        {
            Hue = Hues.WorldLand,
            TitleIcon = "icon_expedition/world_land",
            HasCloseButton = true,
            Anchor = Anchor.FillHeight,
            Margin = (0, 180),
            Children = [scroll],
        };
    }
}
