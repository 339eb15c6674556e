namespace UI;

/// <summary>A skull on red: here is the boss.</summary>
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
