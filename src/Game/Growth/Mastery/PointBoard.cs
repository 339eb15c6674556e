using Boards;
using Cheat;
using Effect;
using Tracking;

namespace Mastery;

/// <summary>
/// The mastery or ascension board, whose nodes cost points. Learning and resetting change the bonuses at once.
/// </summary>
/// <param name="nodes">All nodes.</param>
/// <param name="getBoard">Returns the saved state of the board.</param>
/// <param name="save">Marks the state as changed, so that it is saved.</param>
public sealed class PointBoard(IReadOnlyList<BoardNodeCsv> nodes, Func<PlayerBoard> getBoard, Action save)
{
    /// <summary>The points for all levels of the player's heroes, spent or not.</summary>
    public required Func<int> GetTotalPoint { get; init; }

    public required SpendSource ResetSource { get; init; }

    /// <summary>The nodes with their conditions and present levels.</summary>
    public NodeBoard NodeBoard { get; } = new(nodes, id => getBoard().GetLevel(id));

    /// <summary>The points that are not spent yet.</summary>
    public int Points => getBoard().Points;

    public void OnEarnNewPoint(int points)
    {
        CheatException.ThrowIfOutside(points, -Points, int.MaxValue - Points, "The number of points");
        getBoard().Points += points;
        save();
    }

    /// <summary>Whether there are enough points for another level of a node, which may still be locked.</summary>
    public bool CanEnhance(int id) => NodeBoard.Find(id) is { Cost: > 0 } node && Points >= node.Cost;

    public bool CanLearn(int id) => NodeBoard.CanLearn(id) && CanEnhance(id);

    /// <summary>Whether any node can be learned now.</summary>
    public bool CanLearnAny() => Points > 0 && nodes.Any(node => CanLearn(node.Id));

    /// <summary>Spends points on the next level of a node.</summary>
    public ResultCode Learn(int id)
    {
        if (!CanLearn(id))
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        getBoard().Learn(id, NodeBoard.Find(id)!.Cost);
        SaveAndUpdateBonuses();
        return new ResultCode();
    }

    /// <summary>Whether any node is learned. All others depend on the first one, so only that is checked.</summary>
    public bool HasLearned() => NodeBoard.GetLevel(nodes[0].Id) > 0;

    public bool CanReset() => HasLearned() &&
        PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gem, MasteryConstant.RESET_COST);

    /// <summary>Resets all nodes for gems, and gives the player their points back.</summary>
    public ResultCode Reset()
    {
        if (!CanReset())
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        // GetTotalPoint lacks some points, such as those for ascending below level 100. A reset must keep them.
        var spentPoints = nodes.Sum(node => node.Cost * NodeBoard.GetLevel(node.Id));
        getBoard().Reset(Math.Max(GetTotalPoint(), Points + spentPoints));
        PlayerService.MoneyService.SubMoney(
            MoneyType.gem, new BigNumber(UnitType.normal, MasteryConstant.RESET_COST), ResetSource, "mastery");
        SaveAndUpdateBonuses();
        return new ResultCode();
    }

    private void SaveAndUpdateBonuses()
    {
        save();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
