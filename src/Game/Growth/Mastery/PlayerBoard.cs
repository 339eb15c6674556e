namespace Mastery;

/// <summary>
/// The saved state of the mastery or ascension board: the points that are left, and the levels of its nodes.
/// </summary>
/// <param name="name">The prefix of the keys in the save.</param>
public sealed class PlayerBoard(string name)
{
    private readonly Dictionary<int, LearnedNode> nodes = [];

    /// <summary>The points that are not spent yet.</summary>
    public int Points { get; set; }

    public int GetLevel(int id) => nodes.GetValueOrDefault(id)?.Level ?? 0;

    public void Learn(int id, int cost)
    {
        Points -= cost;
        nodes.TryAdd(id, new LearnedNode($"{name}_id") { Id = id });
        nodes[id].Level++;
    }

    /// <summary>Resets all nodes, and sets the number of points that are left.</summary>
    public void Reset(int remainingPoints)
    {
        Points = remainingPoints;
        nodes.Clear();
    }

    public void Describe(SavedFields fields)
    {
        Points = fields.Value($"{name}_point", Points);
        fields.Items($"{name}_owned", nodes, static node => node.Id, () => new LearnedNode($"{name}_id"));
    }
}
