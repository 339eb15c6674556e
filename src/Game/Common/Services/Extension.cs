namespace Utils;

/// <summary>Calls back later on behalf of someone in the scene, unless that one is switched off before.</summary>
public static class Extension
{
    /// <summary>Calls back after so many seconds of the game's time, or of real time.</summary>
    /// <returns>What to stop it by; the empty handle if the owner is switched off.</returns>
    public static Routine StartDelayMethod(this Behaviour mono, float time, Action callback, bool ignoreTimeScale = false) =>
        mono.After(time, callback, ignoreTimeScale);

    /// <summary>Calls back at the end of so many frames, this one being the first; at once for none.</summary>
    /// <returns>What to stop it by; the empty handle if the owner is switched off.</returns>
    public static Routine StartDelayMethodByFrame(this Behaviour mono, int frameCount, Action callback)
    {
        return mono.StartRoutine(DelayByFrame());

        IEnumerator<Wait> DelayByFrame()
        {
            for (var i = 0; i < frameCount; i++)
            {
                yield return Wait.FrameEnd;
            }

            callback();
        }
    }
}
