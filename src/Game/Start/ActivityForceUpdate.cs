using Settings;
using SkiaSharp;
using UI.Model;

[assembly: ActivityView<ActivityForceUpdate>(ActivityType.activity_force_update)]

namespace UI.Model;

/// <summary>Tells players that their version of the game is too old. It can't be closed.</summary>
public sealed class ActivityForceUpdate : Activity
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("old", new ForceUpdateData("1.0.3", "1.1.0")),
        new("long", new ForceUpdateData("1.0.3-beta.20261225", "12.34.5678")),
    ];

    protected override Node Build()
    {
        var data = (ForceUpdateData)Args[0];
        return new Box
        {
            Children =
            [
                new Backdrop(),
                new ModalPanel(Text(LocalizeConstant.NEW_VERSION))
                {
                    Hue = Hues.App,
                    Width = 856,
                    Anchor = Anchor.Middle,
                    Padding = (ModalPanel.SidePadding, 84, ModalPanel.SidePadding, ModalPanel.BottomPadding),
                    Gap = 40,
                    Children =
                    [
                        new GlowingIcon("icon_menu/update", new SKColor(0xA0FFC673), 210),
                        new Label(Text(LocalizeConstant.UPDATE_TO_PLAY), TextStyle.Message)
                        {
                            Align = TextAlign.Center,
                            Wraps = true,
                        },
                        new Row
                        {
                            Gap = 18,
                            Children =
                            [
                                MakeVersionColumn(LocalizeConstant.VERSION_INSTALLED, data.OldVersion, SKColors.White),
                                new Picture("ui/arrow") { Size = 88 },
                                MakeVersionColumn(LocalizeConstant.VERSION_NEEDED, data.NewVersion, Palette.Good),
                            ],
                        },
                        new Button(ButtonStyle.Green, Text(LocalizeConstant.UPDATE))
                        {
                            Width = 536,
                            Height = 112,
                            Anchor = Anchor.Middle,
                            Clicked = WebPages.OpenStore,
                        },
                    ],
                },
            ],
        };
    }

    private static Column MakeVersionColumn(string name, string version, SKColor color) => new()
    {
        Grow = 1,
        Background = "ui/well",
        Padding = (16, 14),
        Children =
        [
            new Label(Text(name), TextStyle.Secondary) { Align = TextAlign.Center },
            new Label(version, TextStyle.Title with { Color = color }) { Align = TextAlign.Center },
        ],
    };
}
