namespace MiniGame;

/// <summary>
/// The board with the cells of a floor. It highlights those that would open where a finger or a dragged tool is.
/// </summary>
public sealed class GameplayMinigameUI : Box
{
    private const float Edge = 55;
    private const float Gap = 10;
    private const float TurnTime = 1;

    private readonly Picture board = new() { Anchor = Anchor.Fill };
    private readonly Dictionary<Array2DIndex, Array2DPoint> cells = [];
    private readonly Action<MoneyType, Array2DIndex> use;
    private IReadOnlyList<Array2DIndex> aimed = [];
    private Array2DIndex? target;

    /// <param name="use">Called when a tool is used on a cell.</param>
    public GameplayMinigameUI(Action<MoneyType, Array2DIndex> use)
    {
        this.use = use;
        Size = 1000;
        var grid = new Grid { Columns = MiniGameConstant.COLUMN, Gap = Gap, Align = Anchor.Middle, Margin = Edge, Anchor = Anchor.Fill };
        foreach (var index in Array2DIndex.All)
        {
            cells[index] = grid.Add(MakeCell(index));
        }

        Children = [board, grid];
    }

    /// <summary>The tool that a tap uses.</summary>
    public MoneyType Tool { get; set; } = MoneyType.mini_game_torch;

    /// <summary>The first cell that is still closed.</summary>
    public Array2DPoint NextCloud => cells.First(static cell => !Service.IsOpenWeb(cell.Key)).Value;

    private static MiniGameService Service => PlayerService.MiniGameService;

    /// <summary>Shows the floor as it is.</summary>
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

    /// <summary>Turns the board over, and shows the new floor on its other side.</summary>
    public void ReloadData()
    {
        Interactable = false;
        Animate().ScaleTo(new Vector2(0, 1), TurnTime / 2, Ease.In).Then(() =>
        {
            ShowData();
            Animate().ScaleTo(1, TurnTime / 2, Ease.Out).Then(() => Interactable = true);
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
        Moved = place =>
        {
            var cell = Game.Interface.FindTouched(place)?.FindUp<Array2DPoint>();
            SetTarget(Tool, cells.FirstOrDefault(entry => entry.Value == cell) is { Value: not null } found ? found.Key : null);
        },
        Released = isUsed =>
        {
            var hit = isUsed ? target : null;
            DisableHighlight();
            if (hit is { } cell)
            {
                use(Tool, cell);
            }
        },
        Accepts = static thing => thing is ToggleButtonUI,
        DraggedOver = thing => SetTarget((thing as ToggleButtonUI)?.Tool ?? Tool, thing is null ? null : index),
        Dropped = thing => use(((ToggleButtonUI)thing).Tool, index),
    };

    private void SetTarget(MoneyType tool, Array2DIndex? index)
    {
        if (target == index)
        {
            return;
        }

        DisableHighlight();
        target = index;
        if (index is { } cell)
        {
            aimed = Service.ShowHighlight(tool, cell, out var canOpen);
            foreach (var lit in aimed)
            {
                cells[lit].ShowHighlight(true, canOpen);
            }
        }
    }

    private void DisableHighlight()
    {
        foreach (var index in aimed)
        {
            cells[index].ShowHighlight(false);
        }

        (aimed, target) = ([], null);
    }
}
