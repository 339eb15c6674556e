namespace UI;

/// <summary>A progress bar with its numbers on it, such as 3/5.</summary>
public class ProcessUI : ProgressBar
{
    /// <param name="height">Its height. The size of the text follows from it.</param>
    /// <param name="style">Its colour.</param>
    public ProcessUI(float height = 36, BarStyle style = BarStyle.Green)
        : base(style)
    {
        Height = height;
        Process = new NumberLabel(TextStyle.Row with { Size = Math.Clamp(MathF.Round(height * 0.78f), 26, 36), Outline = 0.14f });
        Add(Process);
    }

    /// <summary>Whether changes are animated. Leave this off in lists, where a bar is reused for other items.</summary>
    public bool Glides { get; init; }

    /// <summary>The text on the bar.</summary>
    public NumberLabel Process { get; }

    public void SetData(int currentValue, int maxValue)
    {
        Process.Set(currentValue, maxValue);
        FillTo((float)currentValue / maxValue);
    }

    protected void FillTo(float share)
    {
        if (Glides && IsEnabled)
        {
            GlideTo(share);
        }
        else
        {
            Value = share;
        }
    }
}
