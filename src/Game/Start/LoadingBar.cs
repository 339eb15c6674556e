namespace UI;

/// <summary>A progress bar with five marks: the beginning, and the ends of four stages.</summary>
public sealed class LoadingBar : ProgressBar
{
    private static readonly float[] StageValues = [0.046f, 0.284f, 0.523f, 0.762f, 1];

    private Tween animation;

    public LoadingBar(BarStyle style = BarStyle.Gold)
        : base(style)
    {
    }

    /// <summary>Moves the bar to a mark, from 0 to 4.</summary>
    public void SetData(int index, float duration)
    {
        animation.Stop();
        if (duration > 0)
        {
            animation = Animate().Run(Value, StageValues[index], duration, value => Value = value, Ease.Out);
        }
        else
        {
            Value = StageValues[index];
        }
    }
}
