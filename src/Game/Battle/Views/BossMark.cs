namespace UI;

/// <summary>The mark of a boss: a skull on red.</summary>
public sealed class BossMark : Box
{
    public BossMark()
    {
        Size = 80;
        Floats = true;
        Background = "ui/mark_boss";
        Children = [new Picture("icon_menu/skull") { Size = 50, Anchor = Anchor.Middle, Offset = new(0, -2) }];
    }
}
