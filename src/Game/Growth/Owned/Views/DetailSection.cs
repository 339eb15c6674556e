namespace Owned;

/// <summary>A section of the modal with an item's details, with a heading.</summary>
public abstract class DetailSection : Column
{
    private static readonly TextStyle HeadingStyle = TextStyle.Row with
    {
        Size = 30,
        Color = Palette.Gold,
        Outline = 0.11f,
    };

    protected DetailSection(string title)
    {
        Gap = 8;
        Add(new Label(Text(title), HeadingStyle));
    }

    /// <summary>Updates everything that the section shows.</summary>
    public abstract void LoadData();
}
