using Effect;

namespace Boards;

/// <summary>
/// A board of lasting bonuses and their present levels. The feature that has the board handles the prices.
/// </summary>
/// <param name="nodes">All nodes, line by line.</param>
/// <param name="getLevel">The level that a node has reached, 0 for one that was never learned.</param>
public sealed class NodeBoard(IReadOnlyList<BoardNodeCsv> nodes, Func<int, int> getLevel)
{
    private readonly Dictionary<int, BoardNodeCsv> nodesById = nodes.ToDictionary(static node => node.Id);

    public IReadOnlyList<BoardNodeCsv> Nodes => nodes;

    public BoardNodeCsv? Find(int id) => nodesById.GetValueOrDefault(id);

    public int GetLevel(int id) => getLevel(id);

    /// <summary>Whether all conditions of a node are met.</summary>
    public bool IsUnlocked(int id) => Find(id) is { } node && FindUnmetRequirement(node) is null;

    /// <summary>The first condition of a node that isn't met, or null.</summary>
    public BoardRequirement? FindUnmetRequirement(BoardNodeCsv node)
    {
        foreach (var requirement in node.Requires)
        {
            if (getLevel(requirement.Id) < requirement.Level)
            {
                return requirement;
            }
        }

        return null;
    }

    public bool IsMaxLevel(int id) => Find(id) is { HasNoMaxLevel: false } node && getLevel(id) >= node.LevelMax;

    /// <summary>Whether a node is unlocked and has another level, whatever that costs.</summary>
    public bool CanLearn(int id) => IsUnlocked(id) && !IsMaxLevel(id);

    /// <summary>The effects of all learned nodes.</summary>
    public IEnumerable<EffectData> GetEffects() =>
        nodes.Where(node => getLevel(node.Id) > 0).Select(node => node.GetEffectData(getLevel(node.Id)));
}
