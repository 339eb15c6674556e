namespace Gameplay;

/// <summary>The speed of battles.</summary>
public static class TimeScaleHandler
{
    /// <summary>Runs at half the speed for so many seconds of the game's time.</summary>
    public static async Task SlowMotion(float duration)
    {
        using var slow = Singleton.Of<GameSpeed>().Multiply(0.5f);
        await GameTask.Delay(duration);
    }
}
