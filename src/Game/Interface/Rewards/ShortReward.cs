using UI.Message;

namespace UI;

/// <summary>A toast with rewards, which pops up, stays a moment, then rises and fades. Reused once inactive.</summary>
public abstract class ShortReward : Box
{
    private const float GrowTime = 0.25f;
    private const float VisibleTime = 1;
    private const float RiseTime = 1;
    private static readonly Vector2 RiseOffset = new(0, -300);

    private Coroutine riseTimer;

    protected ShortReward(Node content)
    {
        Anchor = Anchor.Middle;
        Add(content);
    }

    /// <summary>Makes the toast rise early, to make room for the next one.</summary>
    public void RiseNow()
    {
        if (riseTimer.IsRunning)
        {
            riseTimer.Stop();
            Rise();
        }
    }

    protected void PopIn()
    {
        Active = true;
        Scale = Vector2.Zero;
        Position = new Vector2(UIController.ToastOffset, 0);
        Alpha = 1;
        Animate().UseRealTime(false).ScaleTo(1, GrowTime, Ease.Back).Then(WaitBeforeRising);
    }

    private void WaitBeforeRising()
    {
        riseTimer = After(VisibleTime, Rise);
        WorldMessenger.Pub(default(ClosePopUpReward));
    }

    private void Rise()
    {
        Animate().UseRealTime(false).MoveTo(Position + RiseOffset, RiseTime, Ease.Out);
        Animate().UseRealTime(false).FadeTo(0, RiseTime, Ease.In).Then(() => Active = false);
    }
}
