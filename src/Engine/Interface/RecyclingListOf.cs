namespace Engine;

/// <summary>A recycling list whose items are shown by one kind of node.</summary>
/// <param name="make">Makes a node; only as many are made as can be seen at once.</param>
/// <param name="show">Lets a node show the item with an index, also when it showed another before.</param>
public sealed class RecyclingList<TNode>(Func<TNode> make, Action<TNode, int> show) : RecyclingList
    where TNode : Node
{
    /// <summary>Returns the node that shows an item now, or null while the item is out of view.</summary>
    public TNode? Shown(int index) => (TNode?)FindShown(index);

    private protected override Node Make() => make();

    private protected override void Show(Node node, int index) => show((TNode)node, index);
}
