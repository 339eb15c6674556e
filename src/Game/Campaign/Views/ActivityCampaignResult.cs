namespace UI;

/// <summary>A word over the battle that says how it ended. It leaves by itself, and makes way for a window that opens.</summary>
public abstract class ActivityCampaignResult(ActivityType type) : Activity, IUpdate
{
    private readonly bool wasAlone = IsAlone;

    /// <summary>How long it stays.</summary>
    protected virtual float ShowTime => 1;

    private static bool IsAlone => UIController.Modals is { Count: 0, IsInTransition: false };

    public override void DidEnter() => After(ShowTime, () => Leave());

    void IUpdate.Update()
    {
        StayWithBattle();
        if (wasAlone && !IsAlone && UIController.Activities.Find(type) == this)
        {
            Leave(playAnimation: false);
            CutShort();
        }
    }

    protected override void Created() => StayWithBattle();

    /// <summary>It has left before it could be read.</summary>
    protected virtual void CutShort()
    {
    }

    // Its layer stands in the middle of the window, the battle may not.
    private void StayWithBattle() => Offset = new Vector2(-Game.Canvas.Aside, 0);

    private void Leave(bool playAnimation = true) => UIService.CloseActivityAsync(type, playAnimation).Forget();
}
