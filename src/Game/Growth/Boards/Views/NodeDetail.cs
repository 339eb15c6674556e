using Character;

namespace Boards;

/// <summary>Describes the selected node: its name, and what it gives now and after the next level.</summary>
public sealed class NodeDetail : Row
{
    private readonly NodeBoard board;
    private readonly Func<BoardNodeCsv, string> getName;
    private readonly Box nodeBox = new() { Width = 150, Padding = (0, 0, 0, 34) };
    private readonly Label nameTxt = new(TextStyle.Title with { Size = 40 });
    private readonly Label needsTxt = new(TextStyle.Secondary) { Wraps = true, MaxLines = 2 };
    private readonly EffectRow effectRow = new(EffectRowStyle.Dark);
    private NodeElement? element;

    /// <param name="getName">Returns the name of a node. By default nodes are named after their effects.</param>
    public NodeDetail(NodeBoard board, Func<BoardNodeCsv, string>? getName = null)
    {
        this.board = board;
        this.getName = getName ?? GetNumberedName;
        Background = "ui/row";
        MinHeight = 222;
        Padding = (22, 18, 22, 26);
        Gap = 22;
        Children = [nodeBox, new Column { Grow = 1, Gap = 8, Children = [nameTxt, needsTxt, effectRow] }];
    }

    /// <summary>The name of a node after its effect.</summary>
    public static string GetEffectName(BoardNodeCsv node)
    {
        var icon = LoadSpriteService.LoadMasteryNodeIcon(node.Effect.EffectType, (StatType)node.Effect.EffectTargetId);
        return TextOf(LocalizeConstant.BONUS_NAME, Path.GetFileName(icon));
    }

    /// <summary>Shows a node as it is now.</summary>
    public void SetData(int id)
    {
        if (board.Find(id) is not { } node)
        {
            return;
        }

        if (element?.Id != id)
        {
            element?.Destroy();
            element = nodeBox.Add(new NodeElement(board, node) { Anchor = Anchor.Middle, Touchable = false });
        }

        element.LoadData();
        nameTxt.Text = getName(node);
        var unmetRequirement = board.FindUnmetRequirement(node);
        needsTxt.Active = unmetRequirement is not null;
        if (unmetRequirement is { } requirement)
        {
            needsTxt.Text = Text(LocalizeConstant.NODE_NEEDS_X_Y, getName(board.Find(requirement.Id)!), requirement.Level);
        }

        // A locked node shows what its next level will give.
        var level = board.GetLevel(id);
        effectRow.SetData(
            node.GetEffectData(unmetRequirement is null ? level : level + 1),
            board.CanLearn(id) ? node.GetEffectData(level + 1) : null);
    }

    // Nodes with the same effect are numbered, so that players find the one that a condition names.
    private string GetNumberedName(BoardNodeCsv node)
    {
        var nodesWithSameEffect = board.Nodes.Where(other =>
            (other.Effect.EffectType, other.Effect.EffectTargetId) == (node.Effect.EffectType, node.Effect.EffectTargetId)).ToList();
        return nodesWithSameEffect.Count > 1 ? $"{GetEffectName(node)} {nodesWithSameEffect.IndexOf(node) + 1}" : GetEffectName(node);
    }
}
