using SkiaSharp;

namespace Boards;

/// <summary>The area on which the nodes of a board are placed. It draws the connections between them.</summary>
internal sealed class NodeCanvas : Box
{
    private const float ConnectionWidth = 12;
    private const float OutlineWidth = 22;

    private readonly (NodeElement From, NodeElement To, BoardRequirement Require)[] connections;

    public NodeCanvas(NodeBoard board, IReadOnlyDictionary<int, NodeElement> elements)
    {
        connections =
        [
            .. board.Nodes.SelectMany(static node => node.Requires, (node, require) =>
                (elements[require.Id], elements[node.Id], require)),
        ];
        IsConnectionLit = require => board.IsMaxLevel(require.Id);
    }

    public Func<BoardRequirement, bool> IsConnectionLit { get; set; }

    protected override void Paint(Painter painter)
    {
        base.Paint(painter);

        // Connections can cross: all outlines come first, then the dark lines, and the highlighted ones on top.
        foreach (var connection in connections)
        {
            DrawConnection(painter, connection.From, connection.To, OutlineWidth, Palette.Ink);
        }

        foreach (var connection in connections)
        {
            if (!IsConnectionLit(connection.Require))
            {
                DrawConnection(painter, connection.From, connection.To, ConnectionWidth, Recolor(Palette.Edge));
            }
        }

        foreach (var connection in connections)
        {
            if (IsConnectionLit(connection.Require))
            {
                DrawConnection(painter, connection.From, connection.To, ConnectionWidth, Palette.Gold);
            }
        }
    }

    private static void DrawConnection(Painter painter, Node from, Node to, float width, SKColor color)
    {
        var start = new Vector2(from.Frame.MidX, from.Frame.MidY);
        var offset = new Vector2(to.Frame.MidX, to.Frame.MidY) - start;
        var transform = Matrix3x2.CreateRotation(MathF.Atan2(offset.Y, offset.X));
        transform.Translation = start;
        painter.Push(transform);
        painter.Fill(SKRect.Create(0, -width / 2, offset.Length(), width), color);
        painter.Pop();
    }
}
