using Boards;
using Cheat;
using Effect;
using Tracking;

namespace Mastery;

/// <summary>A board that is paid with points. Learning and a reset are saved and felt at once.</summary>
/// <param name="nodes">What there is to learn.</param>
/// <param name="getBoard">What the player has on it now.</param>
/// <param name="save">Keeps that.</param>
public sealed class PointBoard(IReadOnlyList<BoardNodeCsv> nodes, Func<PlayerBoard> getBoard, Action save)
{
    /// <summary>All points that the levels of the player's heroes are worth.</summary>
    public required Func<int> GetTotalPoint { get; init; }

    public required SpendSource ResetSource { get; init; }

    /// <summary>What hangs on what, and how far the player has come.</summary>
    public NodeBoard Nodes { get; } = new(nodes, id => getBoard().GetLevel(id));

    /// <summary>The points that are not spent yet.</summary>
    public int Points => getBoard().Points;

    public void OnEarnNewPoint(int points)
    {
        CheatException.ThrowIfOutside(points, -Points, int.MaxValue - Points, "What can be added");
        getBoard().Points += points;
        save();
    }

    /// <summary>Whether there are points for another level of a node, be it open or not.</summary>
    public bool CanEnhance(int id) => Nodes.Find(id) is { Cost: > 0 } node && Points >= node.Cost;

    public bool CanLearn(int id) => Nodes.CanLearn(id) && CanEnhance(id);

    /// <summary>Whether there are points for anything.</summary>
    public bool CanLearnAny() => Points > 0 && nodes.Any(node => CanLearn(node.Id));

    /// <summary>Spends points on the next level of a node.</summary>
    public ResultCode Learn(int id)
    {
        if (!CanLearn(id))
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        getBoard().Learn(id, Nodes.Find(id)!.Cost);
        OnChange();
        return new ResultCode();
    }

    /// <summary>Whether there is anything to take back: all ways begin at the first node.</summary>
    public bool HasLearned() => Nodes.GetLevel(nodes[0].Id) > 0;

    public bool CanReset() => HasLearned() &&
        PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.gem, MasteryConstant.RESET_COST);

    /// <summary>Takes back all points for gems.</summary>
    public ResultCode Reset()
    {
        if (!CanReset())
        {
            return new ResultCode().WithLogicCode(LogicCode.NOT_ENOUGH_RESOURCES);
        }

        // Gates and gifts give points that no level of a hero tells of. Nobody pays to lose them.
        var spent = nodes.Sum(node => node.Cost * Nodes.GetLevel(node.Id));
        getBoard().Reset(Math.Max(GetTotalPoint(), Points + spent));
        PlayerService.MoneyService.SubMoney(
            MoneyType.gem, new BigNumber(UnitType.normal, MasteryConstant.RESET_COST), ResetSource, "mastery");
        OnChange();
        return new ResultCode();
    }

    private void OnChange()
    {
        save();
        WorldMessenger.Pub(default(ReloadEffectMessage));
    }
}
