using Ads;
using Engine;
using Foundation.Singletons;

namespace Gameplay;

/// <summary>The speed of battles.</summary>
public static class TimeScaleHandler
{
    /// <summary>Back to the speed that the player has.</summary>
    public static void SetTimeScaleNormal() => Singleton.Of<AdsService>().SetTimeScale();

    /// <summary>Runs at half the speed for so many seconds of the game's time.</summary>
    public static async Task SlowMotion(float duration)
    {
        Game.Current.Clock.Scale /= 2;
        await GameTask.Delay(duration);
        SetTimeScaleNormal();
    }
}
