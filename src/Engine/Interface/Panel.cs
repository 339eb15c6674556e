namespace Engine;

/// <summary>A column with a picture of the folder ui as its background. Touches do not go through it.</summary>
public class Panel : Column
{
    public Panel(string picture = "panel")
    {
        Background = "ui/" + picture;
        Touchable = true;
    }
}
