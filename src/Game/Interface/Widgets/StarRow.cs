namespace UI;

/// <summary>Five stars in a row to give.</summary>
public sealed class StarRow : Row
{
    private const int Most = 5;

    // Those that are not given yet.
    private const string Dark = "gold>night";

    private readonly Picture[] stars;

    public StarRow(float size)
    {
        Anchor = Anchor.Top;
        Gap = size * 0.12f;
        stars = [.. Enumerable.Range(1, Most).Select(_ => new Picture("icon_menu/star") { Size = size })];
        Children = [.. stars.Select((star, index) => new Button { Children = [star], Clicked = () => Clicked?.Invoke(index + 1) })];
    }

    /// <summary>Hears how many were tapped.</summary>
    public Action<int>? Clicked { get; set; }

    public int Given
    {
        get;
        set
        {
            field = value;
            for (var i = 0; i < Most; i++)
            {
                stars[i].Ramps = i < value ? "" : Dark;
            }
        }
    }

    /// <summary>Lets them stand in a bow, the middle one lowest and largest.</summary>
    public void Bend(float depth)
    {
        for (var i = 0; i < Most; i++)
        {
            var aside = Math.Abs(i - (Most / 2));
            Nodes[i].Offset = new Vector2(0, -depth * aside * aside);
            Nodes[i].Scale = new Vector2(1.2f - (0.1f * aside));
        }
    }
}
