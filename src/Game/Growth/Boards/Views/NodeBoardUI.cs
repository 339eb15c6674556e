namespace Boards;

/// <summary>
/// The scrollable view of a board of lasting bonuses: its nodes line by line, connected to those that they depend on.
/// </summary>
public sealed class NodeBoardUI : ScrollView, ISampled
{
    private const float NodeSpacing = 190;
    private const float EdgeMargin = 18;

    private readonly NodeBoard board;
    private readonly Dictionary<int, NodeElement> elements;
    private readonly NodeCanvas canvas;

    /// <param name="isSideways">Whether the lines follow each other from left to right, not from top to bottom.</param>
    /// <param name="onNodeClicked">Called with the id of a node that was clicked.</param>
    public NodeBoardUI(NodeBoard board, bool isSideways, Action<int> onNodeClicked)
    {
        this.board = board;
        elements = board.Nodes.ToDictionary(
            static node => node.Id, node => new NodeElement(board, node) { Clicked = () => onNodeClicked(node.Id) });
        canvas = new NodeCanvas(board, elements);
        var lines = board.Nodes.GroupBy(static node => node.Line).ToArray();
        foreach (var (lineIndex, line) in lines.Index())
        {
            foreach (var (nodeIndex, node) in line.Index())
            {
                var (linePosition, positionInLine) = ((lineIndex + 0.5f) / lines.Length, (nodeIndex + 0.5f) / line.Count());
                elements[node.Id].Anchor = isSideways ? Anchor.At(linePosition, positionInLine) : Anchor.At(positionInLine, linePosition);
                canvas.Add(elements[node.Id]);
            }
        }

        var boardLength = lines.Length * NodeSpacing;
        if (isSideways)
        {
            canvas.Width = boardLength;
            canvas.Padding = (0, 0, 0, 2 * EdgeMargin);
        }
        else
        {
            canvas.Height = boardLength + EdgeMargin;
            canvas.Padding = (0, 0, 0, EdgeMargin);
        }

        IsHorizontal = isSideways;
        IsVertical = !isSideways;
        Background = "ui/well";
        CornerRadius = 20;
        Content = canvas;
    }

    /// <summary>
    /// Whether the connection for a condition is highlighted. By default, if the required node has its highest level.
    /// </summary>
    public Func<BoardRequirement, bool> IsConnectionLit
    {
        init => canvas.IsConnectionLit = value;
    }

    public static Node MakeSample()
    {
        var nodes = PlayerService.MasteryService.Mastery.NodeBoard.Nodes;
        var board = new NodeBoard(nodes, static id => Math.Max(0, 32 - (id * 3)));
        var verticalBoard = new NodeBoardUI(board, isSideways: false, static _ => { });
        var horizontalBoard = new NodeBoardUI(board, isSideways: true, static _ => { })
        {
            IsConnectionLit = requirement => board.GetLevel(requirement.Id) >= requirement.Level,
        };
        verticalBoard.Select(nodes[1].Id);
        horizontalBoard.Select(nodes[5].Id);
        verticalBoard.Height = horizontalBoard.Height = 800;
        var detail = new NodeDetail(board);
        detail.SetData(nodes[5].Id);
        return new Column { Gap = 20, Children = [verticalBoard, horizontalBoard, detail] };
    }

    /// <summary>The node with this id, to point at it or to put a mark on it.</summary>
    public NodeElement? Find(int id) => elements.GetValueOrDefault(id);

    /// <summary>Selects a node. If it is locked, the node that has to be learned first hops.</summary>
    public void Select(int id)
    {
        if (board.Find(id) is { } node && board.FindUnmetRequirement(node) is { } unmetRequirement)
        {
            elements[unmetRequirement.Id].Hop();
        }

        foreach (var element in elements.Values)
        {
            element.IsSelected = element.Id == id;
        }
    }

    /// <summary>Shows every node as it is now.</summary>
    public void ReloadData()
    {
        foreach (var element in elements.Values)
        {
            element.LoadData();
        }
    }
}
