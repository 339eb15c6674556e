namespace EventFruit;

/// <summary>A slot with a fruit, which is closed or was opened today.</summary>
public abstract class EventFruitUI : BaseButtonUI
{
    /// <summary>The size of all pictures of fruit.</summary>
    protected static readonly Vector2 FruitSize = new(194, 213);

    private readonly Picture openFruit;

    /// <param name="id">The number of the fruit's slot, from 1.</param>
    /// <param name="pictureKey">The name of the event in the keys of its pictures.</param>
    protected EventFruitUI(int id, string pictureKey)
    {
        Id = id;
        Height = 250;
        openFruit = new Picture($"events/fruit_open_{pictureKey}")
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
            Children = [new Picture($"events/plate_{pictureKey}") { Width = 264, Anchor = Anchor.Bottom }, openFruit],
        });
    }

    /// <summary>The number of the fruit's slot, from 1.</summary>
    public int Id { get; }

    /// <summary>The fruit while it is closed.</summary>
    protected abstract Node ClosedFruit { get; }

    /// <summary>Shows whether the fruit was opened today. An open fruit takes no clicks.</summary>
    public void Initialize(bool isClaimed)
    {
        ClosedFruit.Active = !isClaimed;
        openFruit.Active = isClaimed;
        Interactable = !isClaimed;
        SetSprite(interactable: true);
    }

    /// <summary>Plays the animation with which the fruit opens, and then shows the open fruit.</summary>
    /// <param name="onOpened">Called after the animation.</param>
    public void OnOpenSucceed(Action onOpened) => PlayOpenAnimation(() =>
    {
        Initialize(isClaimed: true);
        onOpened();
    });

    /// <summary>Puts the closed fruit on its plate.</summary>
    protected void AddClosedFruit(Node fruit)
    {
        fruit.Anchor = Anchor.Bottom;
        fruit.Margin = (0, 0, 0, 18);
        openFruit.Parent!.Add(fruit);
    }

    /// <summary>Plays the animation with which this kind of fruit opens.</summary>
    protected abstract void PlayOpenAnimation(Action onOpened);
}
