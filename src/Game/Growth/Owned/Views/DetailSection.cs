namespace Owned;

/// <summary>A section of an item's detail window, with a heading.</summary>
public abstract class DetailSection : Column
{
    private static readonly TextStyle Heading = TextStyle.Row with
    {
        Size = 30,
        Color = Palette.Gold,
        Outline = 0.11f,
    };

    protected DetailSection(string title)
    {
        Gap = 8;
        Add(new Label(Text(title), Heading));
    }

    /// <summary>Shows everything as it is now.</summary>
    public abstract void LoadData();
}
