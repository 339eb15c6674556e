namespace UI;

/// <summary>The mark of a wave in a <see cref="WaveBar"/>: still to come, being fought, or won.</summary>
public sealed class StageUi : Picture
{
    private const float GrowTime = 0.3f;

    private static readonly TextStyle NumberStyle = TextStyle.Row with { Size = 28, Outline = 0.14f };

    private readonly Label number;
    private int state = 1;

    /// <param name="number">
    /// The number of the wave, shown until it is won, or null for a smaller mark without one.
    /// </param>
    public StageUi(int? number = null)
        : base("ui/mark_ahead")
    {
        Size = number is null ? 40 : 56;
        Floats = true;
        this.number = Add(new Label($"{number}", NumberStyle) { Floats = true, Anchor = Anchor.Middle });
    }

    /// <param name="newState">Positive for still to come, 0 for being fought, negative for won.</param>
    public void SetState(int newState)
    {
        newState = Math.Sign(newState);
        if (state == newState)
        {
            return;
        }

        state = newState;
        number.Visible = state >= 0;
        Key = state > 0 ? "ui/mark_ahead" : state == 0 ? "ui/mark_now" : "ui/mark_won";
        if (state == 0)
        {
            Scale = new Vector2(1.6f);
            Animate().ScaleTo(1, GrowTime, Ease.Back);
        }
    }
}
