namespace UI;

/// <summary>
/// Lets rewards pop up in its middle, one after another. Each rises when the next one comes. Equal rewards that are
/// still waiting are added up, and the more are waiting, the faster they follow.
/// </summary>
public sealed class PoolShortItemReward : Box
{
    private const float MaxInterval = 0.4f;
    private const float MinInterval = 0.12f;
    private const float MaxQueueTime = 3;

    private readonly List<ResourceItem> waiting = [];
    private ShortItemReward? latest;
    private Coroutine turn;

    /// <summary>Whether a reward is still visible.</summary>
    public bool IsShowing => latest?.Active == true;

    public void Show(ResourceItem item)
    {
        var same = waiting.FindIndex(other => other.ResourceType == item.ResourceType && other.ResourceId == item.ResourceId);
        if (same >= 0 && item.ResourceBigNumber > BigNumber.Zero)
        {
            waiting[same] = new ResourceItem(item.ResourceType, item.ResourceId, waiting[same].ResourceBigNumber + item.ResourceBigNumber);
        }
        else
        {
            waiting.Add(item);
        }

        if (!turn.IsRunning)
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
            latest = Nodes.OfType<ShortItemReward>().FirstOrDefault(static free => !free.Active) ?? Add(new ShortItemReward());
            latest.InitData(item);
            turn = After(Math.Clamp(MaxQueueTime / (waiting.Count + 1), MinInterval, MaxInterval), ShowNext);
        }
    }
}
