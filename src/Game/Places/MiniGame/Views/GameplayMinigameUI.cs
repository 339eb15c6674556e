namespace MiniGame;

/// <summary>
/// The board with the cells of a floor. While the player touches a cell or drags a tool over it, all cells that the
/// tool reaches there are highlighted.
/// </summary>
public sealed class GameplayMinigameUI : Box
{
    private const float EdgeWidth = 55;
    private const float Gap = 10;
    private const float BoardTurnSeconds = 1;

    private readonly Picture board = new() { Anchor = Anchor.Fill };
    private readonly Dictionary<Array2DIndex, Array2DPoint> cells = [];
    private readonly Action<MoneyType, Array2DIndex> useTool;
    private IReadOnlyList<Array2DIndex> highlightedCells = [];
    private Array2DIndex? aimedCell;

    /// <param name="useTool">Called when a tool is used on a cell.</param>
    public GameplayMinigameUI(Action<MoneyType, Array2DIndex> useTool)
    {
        this.useTool = useTool;
        Size = 1000;
        var grid = new Grid
        {
            Columns = MiniGameConstant.COLUMN, Gap = Gap, Align = Anchor.Middle, Margin = EdgeWidth, Anchor = Anchor.Fill,
        };
        foreach (var index in Array2DIndex.All)
        {
            cells[index] = grid.Add(MakeCell(index));
        }

        Children = [board, grid];
    }

    /// <summary>The tool that a click on a cell uses.</summary>
    public MoneyType Tool { get; set; } = MoneyType.mini_game_torch;

    /// <summary>The first cell that is still closed.</summary>
    public Array2DPoint NextClosedCell => cells.First(static cell => !Service.IsOpenWeb(cell.Key)).Value;

    private static MiniGameService Service => PlayerService.MiniGameService;

    /// <summary>Shows the current floor at once, without an animation.</summary>
    public void ShowData()
    {
        DisableHighlight();
        var room = Service.GetCurrentRoomType();
        board.Key = LoadSpriteService.LoadTowerImage("board", room);
        foreach (var (index, web) in Service.GetMiniGameWebs())
        {
            cells[index].RefreshData(
                web.IsOpened, web.HasReward && web.Reward.ResourceId >= 0 ? web.Reward : null, MiniGameHelper.GetSkinName(room));
        }
    }

    /// <summary>Turns the board over and shows the new floor. Takes no clicks until that has ended.</summary>
    public void ReloadData()
    {
        Interactable = false;
        Animate().ScaleTo(new Vector2(0, 1), BoardTurnSeconds / 2, Ease.In).Then(() =>
        {
            ShowData();
            Animate().ScaleTo(1, BoardTurnSeconds / 2, Ease.Out).Then(() => Interactable = true);
        });
    }

    public void OpenIndexes(IReadOnlyList<Array2DIndex> indexes)
    {
        foreach (var index in indexes)
        {
            cells[index].Open();
        }
    }

    protected override void Disabled()
    {
        Scale = Vector2.One;
        Interactable = true;
    }

    private Array2DPoint MakeCell(Array2DIndex index) => new()
    {
        Pressed = () => SetTarget(Tool, index),
        Moved = position =>
        {
            var cell = Game.Interface.FindTouched(position)?.FindUp<Array2DPoint>();
            SetTarget(Tool, cells.FirstOrDefault(entry => entry.Value == cell) is { Value: not null } found ? found.Key : null);
        },
        Released = isClick =>
        {
            var clickedCell = isClick ? aimedCell : null;
            DisableHighlight();
            if (clickedCell is { } cell)
            {
                useTool(Tool, cell);
            }
        },
        Accepts = static dragged => dragged is ToggleButtonUI,
        DraggedOver = dragged => SetTarget((dragged as ToggleButtonUI)?.Tool ?? Tool, dragged is null ? null : index),
        Dropped = dragged => useTool(((ToggleButtonUI)dragged).Tool, index),
    };

    private void SetTarget(MoneyType tool, Array2DIndex? index)
    {
        if (aimedCell == index)
        {
            return;
        }

        DisableHighlight();
        aimedCell = index;
        if (index is { } cell)
        {
            highlightedCells = Service.ShowHighlight(tool, cell, out var canOpen);
            foreach (var aimedIndex in highlightedCells)
            {
                cells[aimedIndex].ShowHighlight(true, canOpen);
            }
        }
    }

    private void DisableHighlight()
    {
        foreach (var index in highlightedCells)
        {
            cells[index].ShowHighlight(false);
        }

        (highlightedCells, aimedCell) = ([], null);
    }
}
