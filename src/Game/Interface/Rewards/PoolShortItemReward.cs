namespace UI;

/// <summary>Lets rewards pop up one after another, in its middle. Each rises when the next one comes.</summary>
public sealed class PoolShortItemReward : Box
{
    private const float Pace = 0.4f;

    private readonly Queue<ResourceItem> waiting = [];
    private ShortItemReward? latest;
    private Routine turn;

    public void Show(ResourceItem item)
    {
        waiting.Enqueue(item);
        if (!turn.IsRunning)
        {
            ShowNext();
        }
    }

    protected override void Disabled() => waiting.Clear();

    private void ShowNext()
    {
        if (waiting.TryDequeue(out var item))
        {
            latest?.Leave();
            latest = Nodes.OfType<ShortItemReward>().FirstOrDefault(static free => !free.Active) ?? Add(new ShortItemReward());
            latest.InitData(item);
            turn = After(Pace, ShowNext);
        }
    }
}
