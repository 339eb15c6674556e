namespace UI;

/// <summary>A mark on a <see cref="MilestoneBar"/>, with its count below it.</summary>
public sealed class ProcessMilestoneUI : Column
{
    public const float MarkSize = 42;

    private readonly Box mark = new() { Size = MarkSize - 10, CornerRadius = (MarkSize - 10) / 2, Anchor = Anchor.Middle };
    private readonly NumberLabel valueTxt = new(TextStyle.Strong) { Align = TextAlign.Center };

    public ProcessMilestoneUI() => Children =
    [
        new Box { Size = MarkSize, CornerRadius = MarkSize / 2, Fill = Palette.Ink, Anchor = Anchor.Top, Children = [mark] },
        valueTxt,
    ];

    /// <summary>Sets the count, and whether the player has reached it.</summary>
    public void SetData(int value, bool isReached)
    {
        valueTxt.Set(value);
        valueTxt.Alpha = isReached ? 1 : 0.75f;
        mark.Fill = isReached ? Palette.Gold : Palette.Edge;
    }
}
