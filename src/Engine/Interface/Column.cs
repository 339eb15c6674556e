namespace Engine;

/// <summary>Children one below another, as wide as the column unless they have a width or an anchor of their own.</summary>
public class Column : Line
{
    public Column()
        : base(isColumn: true, Anchor.FillTop)
    {
    }
}
