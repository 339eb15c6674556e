using Preview;

[assembly: ActivityView<ActivityPreviewItem>(ActivityType.activity_preview_item)]

namespace Preview;

/// <summary>Tells in a few words what something in the shop is.</summary>
public sealed class ActivityPreviewItem : Activity
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("short", "All tonics, all the time."),
        new("long", string.Concat(Enumerable.Repeat("A bigger box for what your lands make, so that you may sleep longer. ", 5))),
    ];

    protected override Node Build() => new Box
    {
        Children =
        [
            new Backdrop { Clicked = static () => UIService.CloseActivityAsync(ActivityType.activity_preview_item).Forget() },
            new Panel("modal_panel")
            {
                Dye = Hues.Swap(Hues.Home),
                Width = 800,
                Anchor = Anchor.Middle,
                Padding = (ModalPanel.Side, 72),
                Children =
                [
                    new Label(Args is [string detail] ? detail : "", TextStyle.Message)
                    {
                        Align = TextAlign.Center,
                        Wraps = true,
                    },
                    new CloseActivityButtonUI(ActivityType.activity_preview_item)
                    {
                        Floats = true,
                        Anchor = Anchor.TopRight,
                        Offset = new(18, -18),
                    },
                ],
            },
        ],
    };
}
