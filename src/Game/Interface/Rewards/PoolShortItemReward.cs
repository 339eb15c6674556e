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

    private readonly List<ResourceItem> waiting = [];
    private ShortItemReward? latest;
    private Coroutine nextReward;

    /// <summary>Whether a reward is still visible.</summary>
    public bool IsShowing => latest?.Active == true;

    public void Show(ResourceItem item)
    {
        var index = waiting.FindIndex(other => other.ResourceType == item.ResourceType && other.ResourceId == item.ResourceId);
        if (index >= 0 && item.ResourceBigNumber > BigNumber.Zero)
        {
            waiting[index] =
                new ResourceItem(item.ResourceType, item.ResourceId, waiting[index].ResourceBigNumber + item.ResourceBigNumber);
        }
        else
        {
            waiting.Add(item);
        }

        if (!nextReward.IsRunning)
        {
            ShowNext();
        }
    }

    protected override void Disabled() => waiting.Clear();

    private void ShowNext()
    {
        if (waiting is [var item, ..])
        {
            waiting.RemoveAt(0);
            latest?.Leave();
            latest = Nodes.OfType<ShortItemReward>().FirstOrDefault(static reward => !reward.Active) ?? Add(new ShortItemReward());
            latest.InitData(item);
            nextReward = After(Math.Clamp(MaxQueueTime / (waiting.Count + 1), MinInterval, MaxInterval), ShowNext);
        }
    }
}
