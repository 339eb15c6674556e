namespace UI;

/// <summary>A progress bar with the waves of a stage. They are numbered, unless there is a boss at the end.</summary>
public sealed class WaveBar : Box
{
    // The positions of the waves, as shares of the bar's width.
    private static readonly float[] WavePositions = [0.046f, 0.284f, 0.523f, 0.762f, 1];

    private readonly LoadingBar stageLoadingBar = new() { Height = 24, Anchor = Anchor.FillWidth };
    private readonly StageUi[] waves;

    /// <param name="waveCount">The number of waves, up to five.</param>
    /// <param name="hasBoss">Whether a boss follows the last wave.</param>
    public WaveBar(int waveCount, bool hasBoss)
    {
        waves =
        [
            .. WavePositions.Take(waveCount).Select((x, i) => new StageUi(hasBoss ? null : i + 1) { Anchor = Anchor.At(x, 0.5f) }),
        ];
        Width = 460;
        Height = 62;
        Children = [stageLoadingBar, .. waves];
        if (hasBoss)
        {
            Add(new BossMark { Size = 62, Anchor = Anchor.Right, Offset = new(12, 0) });
        }
    }

    /// <summary>Moves the bar to the current wave.</summary>
    /// <param name="wavesWon">The number of waves that are won.</param>
    /// <param name="seconds">The duration of the movement in seconds.</param>
    public void SetWave(int wavesWon, float seconds)
    {
        stageLoadingBar.SetData(Math.Min(wavesWon, WavePositions.Length - 1), seconds);
        for (var i = 0; i < waves.Length; i++)
        {
            waves[i].SetState(i - wavesWon);
        }
    }
}
