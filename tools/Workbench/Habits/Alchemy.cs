using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Starts the cheapest research that the player can pay, and watches ads to shorten it.</summary>
    public Habit Research { get; } = new(FeatureType.research, static () =>
    {
        var alchemy = PlayerService.AlchemyService;
        if (alchemy.Board.Nodes.Where(node => alchemy.CanEnhance(node.Id))
            .MinBy(node => alchemy.GetUpdateCost(node.Id).GetValueInDouble()) is { } next)
        {
            alchemy.EnhanceResearch(next.Id);
        }
        else if (alchemy.IsHasResearchUpdate(out _) && AdPatience.IsLeftForMore)
        {
            alchemy.ReduceTimeByAd(static _ => { });
        }
    });
}
