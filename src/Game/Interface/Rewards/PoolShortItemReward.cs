namespace UI;

/// <summary>
/// Shows rewards as toasts, one after another in its middle. Each rises when the next one appears. Rewards of the same
/// kind that are still waiting are added up. The more are waiting, the shorter the interval between them.
/// </summary>
public sealed class PoolShortItemReward : Box
{
    private const float MaxInterval = 0.4f;
    private const float MinInterval = 0.12f;
    private const float MaxQueueTime = 3;

    private readonly List<ResourceItem> waitingRewards = [];
    private ShortItemReward? latestToast;
    private Coroutine nextRewardTimer;

    /// <summary>Whether a reward is still visible.</summary>
    public bool IsShowing => latestToast?.Active == true;

    public void Show(ResourceItem item)
    {
        var index = waitingRewards.FindIndex(other => other.ResourceType == item.ResourceType && other.ResourceId == item.ResourceId);
        if (index >= 0 && item.ResourceBigNumber > BigNumber.Zero)
        {
            waitingRewards[index] =
                new ResourceItem(item.ResourceType, item.ResourceId, waitingRewards[index].ResourceBigNumber + item.ResourceBigNumber);
        }
        else
        {
            waitingRewards.Add(item);
        }

        if (!nextRewardTimer.IsRunning)
        {
            ShowNext();
        }
    }

    protected override void Disabled() => waitingRewards.Clear();

    private void ShowNext()
    {
        if (waitingRewards is [var item, ..])
        {
            waitingRewards.RemoveAt(0);
            latestToast?.RiseNow();
            latestToast = Nodes.OfType<ShortItemReward>().FirstOrDefault(static reward => !reward.Active) ?? Add(new ShortItemReward());
            latestToast.InitData(item);
            nextRewardTimer = After(Math.Clamp(MaxQueueTime / (waitingRewards.Count + 1), MinInterval, MaxInterval), ShowNext);
        }
    }
}
