namespace Engine;

/// <summary>A container that places its children one below another. By default they are as wide as it is.</summary>
public class Column : LinearLayout
{
    public Column()
        : base(isColumn: true, Anchor.FillTop)
    {
    }
}
