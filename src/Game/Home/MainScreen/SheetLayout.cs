namespace UI;

/// <summary>The position of sheets: over the lower part of the battle, or beside it in a wide window.</summary>
public static class SheetLayout
{
    /// <summary>The margin on both sides of a sheet beside the battle.</summary>
    public const float SideMargin = 20;

    /// <summary>The x coordinate of the middle of a sheet beside the battle.</summary>
    public const float MiddleX = Left + (Canvas.Width / 2);

    // The upper edge of a sheet below the battle, in a window of the usual shape.
    private const float Top = 594;

    // The upper edge of a sheet beside the battle. The ribbon on the sheet needs some space above it.
    private const float TopBesideBattle = 48;
    private const float Left = Canvas.Width + SideMargin;

    /// <summary>Whether sheets open beside the battle, which keeps its size then.</summary>
    public static bool IsBesideBattle => VisibleWidth >= Left + Canvas.Width + (2 * SideMargin);

    /// <summary>How far the canvas moves to the left to make room for a sheet beside the battle.</summary>
    public static float CanvasShift => Math.Max(0, Left + SideMargin - ((VisibleWidth - Canvas.Width) / 2));

    /// <summary>The additional height of sheets, compared to a window of the usual shape.</summary>
    public static float ExtraHeight => IsBesideBattle ? Top - TopBesideBattle : Board.ExtraHeight;

    /// <summary>The x coordinate of the battle's right edge, which is that of the window or of a sheet.</summary>
    public static float BattleRight => UIController.Screens.Current is ScreenMainMenu { HasSheetBesideBattle: true }
        ? Left
        : Game.Current.Canvas.VisibleArea.Right;

    private static float VisibleWidth => Game.Current.Canvas.VisibleArea.Width;

    /// <summary>Returns the margin that places a view where the sheets open.</summary>
    /// <param name="top">The y coordinate at which the view begins in a window of the usual shape.</param>
    /// <param name="bottom">The margin below the view.</param>
    public static Edges GetMargin(float top = Top, float bottom = 0) =>
        IsBesideBattle ? (Left, TopBesideBattle, -Left, bottom) : (0, top + Board.ExtraHeight, 0, bottom);
}
