namespace Engine;

/// <summary>A recycling list whose items are all shown by the same type of node.</summary>
/// <param name="make">Creates a node. Only as many are created as are visible at once.</param>
/// <param name="show">Lets a node show the item of an index, in place of the item that it showed before.</param>
public sealed class RecyclingList<TNode>(Func<TNode> make, Action<TNode, int> show) : RecyclingList
    where TNode : Node
{
    /// <summary>Returns the node that shows an item now, or null while the item is out of view.</summary>
    public TNode? FindNode(int index) => (TNode?)FindShown(index);

    private protected override Node CreateNode() => make();

    private protected override void Show(Node node, int index) => show((TNode)node, index);
}
