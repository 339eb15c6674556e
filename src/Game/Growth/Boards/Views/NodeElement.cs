using Character;
using SkiaSharp;

namespace Boards;

/// <summary>A node of a board: the picture of its effect, and its level.</summary>
/// <remarks>Set <see cref="Node.Touchable"/> to false where it only displays the node.</remarks>
public sealed class NodeElement : BaseButtonUI
{
    private const float NodeSize = 116;
    private const float HopTime = 0.12f;

    private static readonly Tint UnlearnedTint = new(new SKColor(0xFFB6AEE0));

    // The colours for nodes that stand side by side in a line.
    private static readonly string[] BranchColors = ["ember", "leaf", "sky"];

    private readonly NodeBoard board;
    private readonly BoardNodeCsv node;
    private readonly Picture frame = new() { Floats = true, Anchor = Anchor.Fill };
    private readonly Picture icon;
    private readonly ProcessLevelItemUI processLevel = new(32)
    {
        Floats = true,
        Width = NodeSize + 16,
        Anchor = Anchor.Bottom,
        Offset = new Vector2(0, 48),
    };

    private readonly Picture lockIcon = new("icon_menu/lock")
    {
        Floats = true,
        Size = NodeSize * 0.42f,
        Anchor = Anchor.BottomRight,
        Offset = new Vector2(6),
    };

    private readonly Picture selectionFrame = new("icon_mastery_node/selected")
    {
        Floats = true,
        Anchor = Anchor.Middle,
        Size = NodeSize * 1.42f,
        Active = false,
    };

    private int level = int.MaxValue;
    private bool isUnlocked = true;

    public NodeElement(NodeBoard board, BoardNodeCsv node)
    {
        this.board = board;
        this.node = node;
        icon = new Picture(LoadSpriteService.LoadMasteryNodeIcon(node.Effect.EffectType, (StatType)node.Effect.EffectTargetId))
        {
            Size = NodeSize * 0.54f,
        };
        var lineNodes = board.Nodes.Where(other => other.Line == node.Line).ToList();
        frame.Ramps = lineNodes.Count > 1 ? $"royal>{BranchColors[lineNodes.IndexOf(node) % BranchColors.Length]}" : "";
        Size = NodeSize;
        Children = [selectionFrame, frame, icon, lockIcon, processLevel];
        LoadData();
    }

    public int Id => node.Id;

    public bool IsSelected
    {
        get => selectionFrame.Active;
        set => selectionFrame.Active = value;
    }

    protected override Node RedDotHolder => frame;

    /// <summary>Shows the present state of the node. It hops if it has gained a level or was unlocked.</summary>
    public void LoadData()
    {
        var (levelBefore, wasUnlocked) = (level, isUnlocked);
        level = board.GetLevel(Id);
        isUnlocked = board.IsUnlocked(Id);
        frame.Key = "icon_mastery_node/" + (board.IsMaxLevel(Id) ? "max" : level > 0 ? "on" : "off");
        lockIcon.Active = !isUnlocked;
        icon.Tint = level > 0 ? default : UnlearnedTint;
        processLevel.Active = isUnlocked;
        processLevel.SetData(level, node.HasNoMaxLevel ? float.PositiveInfinity : node.LevelMax, board.IsMaxLevel(Id));
        if (level > levelBefore || (isUnlocked && !wasUnlocked))
        {
            Hop();
        }
    }

    public void Hop() => Animate().ScaleTo(1.14f, HopTime, Ease.Out).ScaleTo(1, HopTime);
}
