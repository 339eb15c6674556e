using Start;

[assembly: ActivityView<ActivitySavingFails>(ActivityType.activity_saving_fails)]

namespace Start;

/// <summary>A warning that is shown for as long as the game can't be saved.</summary>
public sealed class ActivitySavingFails : Activity
{
    protected override Node Build() => new Box
    {
        Children =
        [
            new Row
            {
                Background = "ui/toast",
                Anchor = Anchor.Top,
                Margin = (0, 212, 0, 0),
                Padding = (34, 18, 40, 22),
                Gap = 24,
                MaxWidth = 790,
                Align = Anchor.Middle,
                Children =
                [
                    new Picture("icon_menu/warning") { Size = 92 },
                    new Label(Text(LocalizeConstant.SAVING_FAILS), TextStyle.Heading) { Wraps = true },
                ],
            },
        ],
    };
}
