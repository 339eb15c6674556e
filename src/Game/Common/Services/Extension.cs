namespace Utils;

/// <summary>Delayed calls that belong to a component. They are cancelled when its object is switched off.</summary>
public static class Extension
{
    /// <summary>Calls back after some seconds of game time, or of real time.</summary>
    /// <param name="mono">The component to which the call belongs.</param>
    /// <returns>A handle to cancel the call; an empty one if the object is switched off.</returns>
    public static Coroutine StartDelayMethod(this Behaviour mono, float time, Action callback, bool ignoreTimeScale = false) =>
        mono.After(time, callback, ignoreTimeScale);

    /// <summary>Calls back after this number of frames. The current frame counts as the first; 0 calls back at once.</summary>
    /// <param name="mono">The component to which the call belongs.</param>
    /// <returns>A handle to cancel the call; an empty one if the object is switched off.</returns>
    public static Coroutine StartDelayMethodByFrame(this Behaviour mono, int frameCount, Action callback)
    {
        return mono.StartCoroutine(DelayByFrame());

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
