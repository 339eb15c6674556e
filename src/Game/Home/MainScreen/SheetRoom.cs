namespace UI;

/// <summary>The room for what opens over the battle: below a smaller one, or beside it where the window is wide enough for both.</summary>
public static class SheetRoom
{
    /// <summary>What stays free on both sides of it, beside the battle.</summary>
    public const float Gap = 20;

    /// <summary>The middle of what is open beside the battle.</summary>
    public const float Middle = Left + (Canvas.Width / 2);

    // In a window of the usual shape, and beside the battle, where ribbons still hang out above it.
    private const float Top = 594;
    private const float Highest = 48;
    private const float Left = Canvas.Width + Gap;

    /// <summary>Whether it is beside the battle, which then stays as it is.</summary>
    public static bool IsBeside => Seen >= Left + Canvas.Width + (2 * Gap);

    /// <summary>How far the canvas steps aside for it.</summary>
    public static float Aside => Math.Max(0, Left + Gap - ((Seen - Canvas.Width) / 2));

    /// <summary>How much more height it has than in a window of the usual shape.</summary>
    public static float Extra => IsBeside ? Top - Highest : Board.Extra;

    /// <summary>The line of the canvas up to which the battle is seen now: the edge of the window, or what is open beside it.</summary>
    public static float BattleEnd => UIController.Screens.Current is ScreenMainMenu { IsOpenBeside: true }
        ? Left
        : Game.Current.Canvas.Visible.Right;

    private static float Seen => Game.Current.Canvas.Visible.Width;

    /// <summary>The margin of something in it.</summary>
    /// <param name="top">Where it begins in a window of the usual shape.</param>
    /// <param name="bottom">What stays free below it.</param>
    public static Edges Place(float top = Top, float bottom = 0) =>
        IsBeside ? (Left, Highest, -Left, bottom) : (0, top + Board.Extra, 0, bottom);
}
