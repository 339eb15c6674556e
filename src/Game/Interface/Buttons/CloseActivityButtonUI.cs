namespace UI;

public sealed class CloseActivityButtonUI(ActivityType activityType, bool playAnim = true) : CloseButtonUI
{
    protected override void Close() => UIService.CloseActivityAsync(activityType, playAnim).Forget();
}
