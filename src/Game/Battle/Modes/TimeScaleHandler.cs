namespace Gameplay;

/// <summary>Changes the speed of battles.</summary>
public static class TimeScaleHandler
{
    /// <summary>Halves the speed of the game for some seconds of game time.</summary>
    public static async Task SlowMotion(float duration)
    {
        using var slow = Singleton.Of<GameSpeed>().Multiply(0.5f);
        await GameTask.Delay(duration);
    }
}
