namespace UI;

/// <summary>A word over the battle that says how it ended. It leaves by itself, and makes way for a window that opens.</summary>
public abstract class ActivityCampaignResult(ActivityType type) : Activity, IUpdate
{
    private int windows = UIController.Modals.Count;

    /// <summary>How long it stays.</summary>
    protected virtual float ShowTime => 1;

    public override void DidEnter() => After(ShowTime, Leave);

    void IUpdate.Update()
    {
        var before = windows;
        windows = UIController.Modals.Count;
        if (windows > before && UIController.Activities.Find(type) == this)
        {
            Leave();
            CutShort();
        }
    }

    /// <summary>It has left before it could be read.</summary>
    protected virtual void CutShort()
    {
    }

    private void Leave() => UIService.CloseActivityAsync(type).Forget();
}
