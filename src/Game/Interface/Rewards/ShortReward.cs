using UI.Message;

namespace UI;

/// <summary>A toast with rewards, which pops up, stays a moment, then rises and fades. Reused once inactive.</summary>
public abstract class ShortReward : Box
{
    private const float TimeFadeIn = 0.25f;
    private const float TimeShow = 1;
    private const float TimeFadeOut = 1;
    private static readonly Vector2 FadeOutOffset = new(0, -300);

    private Coroutine stay;

    protected ShortReward(Node content)
    {
        Anchor = Anchor.Middle;
        Add(content);
    }

    /// <summary>Makes the toast rise early, to make room for the next one.</summary>
    public void Leave()
    {
        if (stay.IsRunning)
        {
            stay.Stop();
            Rise();
        }
    }

    protected void Pop()
    {
        Active = true;
        Scale = Vector2.Zero;
        Position = new Vector2(UIController.ToastOffset, 0);
        Alpha = 1;
        Animate().OnRealTime(false).ScaleTo(1, TimeFadeIn, Ease.Back).Then(Stay);
    }

    private void Stay()
    {
        stay = After(TimeShow, Rise);
        WorldMessenger.Pub(default(ClosePopUpReward));
    }

    private void Rise()
    {
        Animate().OnRealTime(false).MoveTo(Position + FadeOutOffset, TimeFadeOut, Ease.Out);
        Animate().OnRealTime(false).FadeTo(0, TimeFadeOut, Ease.In).Then(() => Active = false);
    }
}
