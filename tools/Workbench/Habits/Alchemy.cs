using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Starts the cheapest research that the player can pay for, and watches ads to shorten it.</summary>
    public Habit StartResearch { get; } = new(FeatureType.research, static () =>
    {
        var alchemy = PlayerService.AlchemyService;
        if (alchemy.Board.Nodes.Where(node => alchemy.CanEnhance(node.Id))
            .MinBy(node => alchemy.GetUpdateCost(node.Id).GetValueInDouble()) is { } cheapestNode)
        {
            alchemy.EnhanceResearch(cheapestNode.Id);
        }
        else if (alchemy.IsHasResearchUpdate(out _) && AdBudget.HasExtraAdsLeft)
        {
            alchemy.ReduceTimeByAd(static _ => { });
        }
    });
}
