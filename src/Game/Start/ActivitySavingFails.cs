using Start;

[assembly: ActivityView<ActivitySavingFails>(ActivityType.activity_saving_fails)]

namespace Start;

/// <summary>Says that nothing can be saved, for as long as that is so. It stands between the stage and what comes and goes.</summary>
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
                Padding = (24, 6),
                Gap = 14,
                MaxWidth = 800,
                Align = Anchor.Middle,
                Children =
                [
                    new Picture("ui/dot_red") { Size = 26 },
                    new Label(Text(LocalizeConstant.SAVING_FAILS), TextStyle.Row with { Size = 26 }),
                ],
            },
        ],
    };
}
