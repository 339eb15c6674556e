namespace UI;

/// <summary>A word over the battle that says how it ended, and leaves by itself.</summary>
public abstract class ActivityCampaignResult(ActivityType type) : Activity
{
    /// <summary>How long it stays.</summary>
    protected virtual float ShowTime => 1;

    public override void DidEnter() => After(ShowTime, () => UIService.CloseActivityAsync(type).Forget());
}
