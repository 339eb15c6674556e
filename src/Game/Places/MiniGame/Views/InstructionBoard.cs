/*
 * Builds a square grid of cells with a picture of the tool and a hand above it, then either shows
 * a still result or plays an endless demonstration. The constructor leaves the cells closed and
 * the hand hidden, after which ShowResult opens the reached cells once, while Play shows the hand
 * and starts the PlayAnimation coroutine. Both ask IsReached which cells the tool affects, so the
 * demonstration follows the same reach rule as Array2DIndex.IsReachedBy.
 */
namespace MiniGame;

/// <summary>A small board that demonstrates what a tool does.</summary>
public sealed class InstructionBoard : Box
{
    private const float Gap = 8;
    private const float EdgeWidth = 14;
    private const float ToolMoveSeconds = 0.7f;

    private static readonly ResourceItem[] SampleRewards =
    [
        new(ResourceType.money, (int)MoneyType.ore, 15),
        new(ResourceType.money, (int)MoneyType.exp_shard, 3),
        new(ResourceType.money, (int)MoneyType.elder_stone, 1),
    ];

    private readonly MoneyType tool;
    private readonly int cellsPerSide;
    private readonly Array2DPoint[] cells;
    private readonly Picture toolPicture;
    private readonly Picture hand;
    private readonly float cellDistance;

    /// <param name="tool">The tool.</param>
    /// <param name="cellsPerSide">The number of rows and of columns. It must be odd.</param>
    /// <param name="cellSize">The size of a cell.</param>
    public InstructionBoard(MoneyType tool, int cellsPerSide, float cellSize)
    {
        this.tool = tool;
        this.cellsPerSide = cellsPerSide;
        cellDistance = cellSize + Gap;
        // The last cell has no gap after it, so one gap is taken off: 3 cells of 100 give 3 * 108
        // - 8 + 28 = 344.
        Size = (cellsPerSide * cellDistance) - Gap + (2 * EdgeWidth);
        Background = "ui/well";
        Touchable = false;
        cells =
        [
            .. Enumerable.Range(0, cellsPerSide * cellsPerSide)
                .Select(_ => new Array2DPoint(cellSize) { Touchable = false, Fill = Palette.Edge, CornerRadius = cellSize * 0.14f }),
        ];
        toolPicture = new Picture(LoadSpriteService.LoadCurrencyIcon(tool))
        {
            Size = cellSize * 0.9f,
            Anchor = Anchor.Middle,
            Floats = true,
            Order = 1,
        };
        hand = new Picture("icon_menu/hand_up")
        {
            Size = cellSize * 0.9f,
            Anchor = Anchor.Middle,
            Floats = true,
            Order = 2,
            Offset = new Vector2(cellSize * 0.3f, cellSize * 0.7f),
            Active = false,
        };
        Children =
        [
            new Grid { Columns = cellsPerSide, Gap = Gap, Align = Anchor.Middle, Anchor = Anchor.Middle, Children = cells },
            toolPicture,
            hand,
        ];
        CoverCells();
    }

    /// <summary>
    /// Serves as both row and column: 3 cells per side give 1, 5 give 2. An even number would have
    /// no true middle.
    /// </summary>
    private int MiddleIndex => cellsPerSide / 2;

    /// <summary>Shows which cells are open after the tool was used in the middle.</summary>
    public void ShowResult()
    {
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].RefreshData(IsReached(i, MiddleIndex, MiddleIndex), null);
        }
    }

    /// <summary>Shows again and again how the tool is used.</summary>
    public void Play()
    {
        hand.Active = true;
        StartCoroutine(PlayAnimation());
    }

    private void CoverCells()
    {
        for (var i = 0; i < cells.Length; i++)
        {
            cells[i].RefreshData(false, null);
        }
    }

    private IEnumerator<Wait> PlayAnimation()
    {
        // Loops until the coroutine is stopped from outside. Each round closes the cells that the
        // previous one opened and makes the faded pictures visible again.
        while (true)
        {
            for (var i = 0; i < cells.Length; i++)
            {
                // Puts a sample into each reached cell whose index is a multiple of 4. On a 3 by 3
                // board, indexes 0, 4 and 8, where reached, get samples 0, 1 and 2.
                cells[i].RefreshData(
                    false, IsReached(i, MiddleIndex, MiddleIndex) && i % 4 == 0 ? SampleRewards[i / 4 % SampleRewards.Length] : null);
            }

            toolPicture.Alpha = hand.Alpha = 1;

            // The tool moves from a corner to the middle. At each stop, the cells that it would open are highlighted.
            foreach (var (row, column) in ((int, int)[])[(cellsPerSide - 1, 0), (MiddleIndex + 1, MiddleIndex), (MiddleIndex, MiddleIndex)])
            {
                var offset = new Vector2(column - MiddleIndex, row - MiddleIndex) * cellDistance;
                toolPicture.Animate().MoveTo(offset, ToolMoveSeconds);
                hand.Animate().MoveTo(offset, ToolMoveSeconds);
                // The highlight changes after 0.56 of the 0.7 seconds, shortly before the tool
                // arrives. The two waits add up to 0.98 seconds, so a move ends before the next
                // begins.
                yield return Wait.RealSeconds(ToolMoveSeconds * 0.8f);
                HighlightCells((row, column));
                yield return Wait.RealSeconds(ToolMoveSeconds * 0.6f);
            }

            HighlightCells(null);
            toolPicture.Animate().FadeTo(0, 0.2f);
            hand.Animate().FadeTo(0, 0.2f);
            for (var i = 0; i < cells.Length; i++)
            {
                if (IsReached(i, MiddleIndex, MiddleIndex))
                {
                    cells[i].Open();
                }
            }

            yield return Wait.RealSeconds(2);
        }
    }

    private void HighlightCells((int Row, int Column)? aim)
    {
        for (var i = 0; i < cells.Length; i++)
        {
            // A null aim fails the pattern, which turns the highlight off everywhere.
            cells[i].ShowHighlight(aim is { } cell && IsReached(i, cell.Row, cell.Column));
        }
    }

    /// <summary>
    /// Cells are numbered row by row: with 3 per side, index 5 is row 1, column 2.
    /// </summary>
    private bool IsReached(int cellIndex, int row, int column) =>
        new Array2DIndex(cellIndex / cellsPerSide, cellIndex % cellsPerSide).IsReachedBy(tool, new Array2DIndex(row, column));
}
