namespace Engine;

/// <summary>A column on a stretched picture of the folder ui. Touches do not go through it.</summary>
public class Panel : Column
{
    public Panel(string picture = "panel")
    {
        Background = "ui/" + picture;
        Touchable = true;
    }
}
