namespace Engine;

/// <summary>Children one below another, as wide as the column unless they have their own width or anchor.</summary>
public class Column : LinearLayout
{
    public Column()
        : base(isColumn: true, Anchor.FillTop)
    {
    }
}
