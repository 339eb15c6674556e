namespace UI;

/// <summary>
/// How many waves are won and how many are still to come. With a boss at the end, a skull stands there; else they are numbered.
/// </summary>
public sealed class WaveBar : Box
{
    // Where the bar's marks lie.
    private static readonly float[] Places = [0.046f, 0.284f, 0.523f, 0.762f, 1];

    private readonly LoadingBar stageLoadingBar = new() { Height = 24, Anchor = Anchor.FillAcross };
    private readonly StageUi[] waves;

    /// <param name="waves">How many waves, up to five.</param>
    /// <param name="hasBoss">Whether a boss follows the last one.</param>
    public WaveBar(int waves, bool hasBoss)
    {
        this.waves = [.. Places.Take(waves).Select((place, i) => new StageUi(hasBoss ? null : i + 1) { Anchor = Anchor.At(place, 0.5f) })];
        Width = 460;
        Height = 62;
        Children = [stageLoadingBar, .. this.waves];
        if (hasBoss)
        {
            Add(new BossMark { Size = 62, Anchor = Anchor.Right, Offset = new(12, 0) });
        }
    }

    /// <summary>Glides to the wave that is fought.</summary>
    /// <param name="won">How many are won.</param>
    /// <param name="seconds">How long it takes.</param>
    public void SetWave(int won, float seconds)
    {
        stageLoadingBar.SetData(Math.Min(won, Places.Length - 1), seconds);
        for (var i = 0; i < waves.Length; i++)
        {
            waves[i].SetPlace(i - won);
        }
    }
}
