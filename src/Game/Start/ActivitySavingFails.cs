using Start;

[assembly: ActivityView<ActivitySavingFails>(ActivityType.activity_saving_fails)]

namespace Start;

/// <summary>Says that nothing can be saved, for as long as that is so. It covers nothing that can be touched.</summary>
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
                Margin = (0, 364, 0, 0),
                Padding = (30, 10),
                Gap = 14,
                MaxWidth = 700,
                Align = Anchor.Middle,
                Children =
                [
                    new Picture("ui/dot_red") { Size = 30 },
                    new Label(Text(LocalizeConstant.SAVING_FAILS), TextStyle.Row with { Size = 28 }) { Wraps = true, MaxLines = 2 },
                ],
            },
        ],
    };
}
