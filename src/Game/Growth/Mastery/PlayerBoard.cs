namespace Mastery;

/// <summary>The saved state of a board: points to spend, and the nodes on which some have been spent.</summary>
/// <param name="name">The prefix of the keys in the save.</param>
public sealed class PlayerBoard(string name)
{
    private readonly Dictionary<int, LearnedNode> owned = [];

    /// <summary>The points that are not spent yet.</summary>
    public int Points { get; set; }

    public int GetLevel(int id) => owned.GetValueOrDefault(id)?.Level ?? 0;

    public void Learn(int id, int cost)
    {
        Points -= cost;
        owned.TryAdd(id, new LearnedNode($"{name}_id") { Id = id });
        owned[id].Level++;
    }

    /// <summary>Forgets every node and leaves this number of points.</summary>
    public void Reset(int points)
    {
        Points = points;
        owned.Clear();
    }

    public void Describe(SavedFields fields)
    {
        Points = fields.Value($"{name}_point", Points);
        fields.Items($"{name}_owned", owned, static node => node.Id, () => new LearnedNode($"{name}_id"));
    }
}
