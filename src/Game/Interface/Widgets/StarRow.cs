namespace UI;

/// <summary>Five stars in a row, with which the player gives a rating.</summary>
public sealed class StarRow : Row
{
    private const int MaxStars = 5;

    // Replaces the golden colours of the stars above the rating by dark ones.
    private const string UnratedRamps = "gold>night";

    private readonly Picture[] stars;

    public StarRow(float size)
    {
        Anchor = Anchor.Top;
        Gap = size * 0.12f;
        stars = [.. Enumerable.Range(1, MaxStars).Select(_ => new Picture("icon_menu/star") { Size = size })];
        Children = [.. stars.Select((star, index) => new Button { Children = [star], Clicked = () => Clicked?.Invoke(index + 1) })];
    }

    /// <summary>Called with the rating that the player clicked, from 1 to 5.</summary>
    public Action<int>? Clicked { get; set; }

    public int Rating
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < MaxStars; i++)
            {
                stars[i].Ramps = i < value ? "" : UnratedRamps;
            }
        }
    }

    /// <summary>Arranges the stars in an arc. The middle one is the lowest and the largest.</summary>
    public void ArrangeInArc(float depth)
    {
        for (var i = 0; i < MaxStars; i++)
        {
            var distance = Math.Abs(i - (MaxStars / 2));
            Nodes[i].Offset = new Vector2(0, -depth * distance * distance);
            Nodes[i].Scale = new Vector2(1.2f - (0.1f * distance));
        }
    }
}
