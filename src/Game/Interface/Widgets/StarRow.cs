namespace UI;

/// <summary>Five stars in a row, to give a rating.</summary>
public sealed class StarRow : Row
{
    private const int MaxStars = 5;

    // The colour swap for stars that are not given.
    private const string Dark = "gold>night";

    private readonly Picture[] stars;

    public StarRow(float size)
    {
        Anchor = Anchor.Top;
        Gap = size * 0.12f;
        stars = [.. Enumerable.Range(1, MaxStars).Select(_ => new Picture("icon_menu/star") { Size = size })];
        Children = [.. stars.Select((star, index) => new Button { Children = [star], Clicked = () => Clicked?.Invoke(index + 1) })];
    }

    /// <summary>Called with the number of stars that was tapped.</summary>
    public Action<int>? Clicked { get; set; }

    public int Rating
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < MaxStars; i++)
            {
                stars[i].Ramps = i < value ? "" : Dark;
            }
        }
    }

    /// <summary>Arranges the stars in an arc. The middle one is the lowest and the largest.</summary>
    public void Bend(float depth)
    {
        for (var i = 0; i < MaxStars; i++)
        {
            var aside = Math.Abs(i - (MaxStars / 2));
            Nodes[i].Offset = new Vector2(0, -depth * aside * aside);
            Nodes[i].Scale = new Vector2(1.2f - (0.1f * aside));
        }
    }
}
