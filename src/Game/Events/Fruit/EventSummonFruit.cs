namespace EventFruit;

/// <summary>A fruit of the summon event. It hops when it is clicked, and is open when it lands.</summary>
public sealed class EventSummonFruit : EventFruitUI
{
    private const float SquatTime = 0.09f;
    private const float HopTime = 0.3f;
    private const float HopHeight = 70;

    private readonly Picture fruit = new("events/fruit_closed_summon")
    {
        Width = FruitSize.X,
        Height = FruitSize.Y,
        Pivot = new Vector2(0.5f, 0.92f),
    };

    public EventSummonFruit(int id)
        : base(id, "summon") => AddClosedFruit(fruit);

    protected override Node ClosedFruit => fruit;

    protected override void PlayOpenAnimation(Action onOpened) => fruit.Animate()
        .ScaleTo(new Vector2(1.14f, 0.8f), SquatTime)
        .Run(0, 1, HopTime, Hop, Ease.Linear)
        .Then(() =>
        {
            Hop(0);
            fruit.Scale = Vector2.One;
            onOpened();
        });

    // The fruit is stretched on its way up, and round again when it lands.
    private void Hop(float progress)
    {
        var height = 4 * progress * (1 - progress);
        fruit.Offset = new Vector2(0, -HopHeight * height);
        fruit.Scale = new Vector2(1 - (0.1f * height), 1 + (0.12f * height));
    }
}
