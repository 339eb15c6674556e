namespace EventFruit;

/// <summary>
/// A fruit of the New Year event. It sways, each one at its own speed, and unfolds when it is clicked.
/// </summary>
public sealed class EventNewYearFruit : EventFruitUI
{
    private const string IdleAnim = "idle";
    private const string ActionAnim = "action";

    private readonly FigureView skeletonGraphic = new("events/fruit_new_year") { Width = FruitSize.X, Height = FruitSize.Y };

    public EventNewYearFruit(int id)
        : base(id, "new_year")
    {
        AddClosedFruit(skeletonGraphic);
        skeletonGraphic.Figure!.Speed = 0.85f + (Game.VisualRandom.NextSingle() * 0.15f);
    }

    protected override Node ClosedFruit => skeletonGraphic;

    protected override void PlayOpenAnimation(Action onOpened)
    {
        skeletonGraphic.Figure!.Play(ActionAnim, loop: false);
        After(skeletonGraphic.Figure.LengthOf(ActionAnim) / skeletonGraphic.Figure.Speed, () =>
        {
            skeletonGraphic.Figure.Play(IdleAnim, loop: true);
            onOpened();
        });
    }
}
