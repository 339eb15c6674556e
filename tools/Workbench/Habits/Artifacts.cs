using UnlockFeature;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>What can be bought is bought and worn; what is left over raises the cheapest.</summary>
    public Habit BuyArtifacts { get; } = new(FeatureType.artifact, static () =>
    {
        var service = PlayerService.ArtifactService;
        foreach (var artifact in service.Config.Artifacts)
        {
            if (service.OnBuyArtifact(artifact.Id).LogicCode == LogicCode.SUCCESS && service.IsHaveArtifactCanEquip())
            {
                service.Artifacts.Wear(artifact.Id);
            }
        }

        while (service.Artifacts.GetOwned().Select(GetPrice).DefaultIfEmpty().MinBy(static next => next.Price) is { Id: > 0 } next &&
               service.Artifacts.Enhance(next.Id).LogicCode == LogicCode.SUCCESS)
        {
        }

        (int Id, double Price) GetPrice(int id) =>
            (id, service.Artifacts.GetEnhanceCost(id, out var cost) ? cost.GetValueInDouble() : double.PositiveInfinity);
    });
}
