namespace UI;

/// <summary>The mark of a wave on the way to the boss: still to come, being fought, or won.</summary>
public sealed class StageUi : Picture
{
    private const float PopTime = 0.3f;

    private int place = 1;

    public StageUi()
        : base("ui/mark_ahead")
    {
        Size = 40;
        Floats = true;
    }

    /// <param name="newPlace">1 for still to come, 0 for being fought, -1 for won.</param>
    public void SetPlace(int newPlace)
    {
        newPlace = Math.Sign(newPlace);
        if (place == newPlace)
        {
            return;
        }

        place = newPlace;
        Key = place > 0 ? "ui/mark_ahead" : place == 0 ? "ui/mark_now" : "ui/mark_won";
        if (place == 0)
        {
            Scale = new Vector2(1.6f);
            Animate().ScaleTo(1, PopTime, Ease.Back);
        }
    }
}
