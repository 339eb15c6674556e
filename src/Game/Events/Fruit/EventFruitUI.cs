namespace EventFruit;

/// <summary>One place of the field: a fruit that waits on its cushion, or what is left of it.</summary>
public abstract class EventFruitUI : BaseButtonUI
{
    /// <summary>The size of all pictures of fruit.</summary>
    protected static readonly Vector2 FruitSize = new(194, 213);

    private readonly Picture disActive;

    /// <param name="id">The number of its place.</param>
    /// <param name="look">The name of its pictures.</param>
    protected EventFruitUI(int id, string look)
    {
        Id = id;
        Height = 250;
        disActive = new Picture($"events/fruit_open_{look}")
        {
            Width = FruitSize.X,
            Height = FruitSize.Y,
            Anchor = Anchor.Bottom,
            Margin = (0, 0, 0, 18),
        };
        Add(new Box
        {
            Grow = 1,
            Height = 250,
            Children = [new Picture($"events/plate_{look}") { Width = 264, Anchor = Anchor.Bottom }, disActive],
        });
    }

    /// <summary>The number of its place.</summary>
    public int Id { get; }

    /// <summary>What waits to be opened.</summary>
    protected abstract Node Closed { get; }

    /// <summary>Shows whether it was opened today. Who taps on one that was is not heard.</summary>
    public void Initialize(bool isClaimed)
    {
        Closed.Active = !isClaimed;
        disActive.Active = isClaimed;
        Interactable = !isClaimed;
        SetSprite(interactable: true);
    }

    /// <summary>Opens it before the player's eyes.</summary>
    /// <param name="opened">Called when it lies open.</param>
    public void OnOpenSucceed(Action opened) => Open(() =>
    {
        Initialize(isClaimed: true);
        opened();
    });

    /// <summary>Puts the closed fruit on its cushion.</summary>
    protected void Place(Node fruit)
    {
        fruit.Anchor = Anchor.Bottom;
        fruit.Margin = (0, 0, 0, 18);
        disActive.Parent!.Add(fruit);
    }

    /// <summary>Moves as this fruit does when it opens.</summary>
    protected abstract void Open(Action opened);
}
