using QuestBase;
using UnlockFeature;
using WorldLand;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Everybody lives somewhere, best at home. What is harvested buys whatever costs least: lands and artifacts.</summary>
    public Habit LiveInTheClouds { get; } = new(FeatureType.world_land, static () =>
    {
        var lands = PlayerService.WorldLandService;
        lands.OnClaimIdleRewardAll();
        while (lands.Ads.CanWatch && AdPatience.IsLeftForMore)
        {
            lands.OnWatchAdGetBuff(static _ => { });
        }

        // Who has no home yet goes there, or whoever lives in the poorest land.
        foreach (var land in lands.Config.Lands.Reverse().Where(land => lands.GetPlayerLand(land.LandId) is { IsInhabited: false }))
        {
            var hero = lands.Config.Heroes
                .Where(hero => PlayerService.HeroService.IsHeroOwned(hero.HeroId) && Home(hero.HeroId) < land.LandId)
                .OrderBy(hero => Home(hero.HeroId)).ThenByDescending(hero => hero.Class == land.Class).FirstOrDefault();
            lands.OnBindingHeroToLand(hero?.HeroId ?? WorldLandConstant.HERO_BINDING_NONE, land.LandId);
        }

        int Home(int hero) => lands.GetLandOfHero(hero)?.LandId ?? 0;

        while (FindCheapest() is { } buy && buy().LogicCode == LogicCode.SUCCESS)
        {
        }

        while (lands.ClaimWorldQuest().LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    private static Func<ResultCode>? FindCheapest()
    {
        var lands = PlayerService.WorldLandService;
        var service = PlayerService.ArtifactService;
        if (PlayerService.QuestService.GetCurrentMainQuest() is
            { QuestState: QuestState.doing, BaseQuest.QuestData: { QuestType: QuestType.world_land_level_reach, TargetId: var asked } } &&
            lands.GetPlayerLand(asked) is not null)
        {
            // Whoever is asked for a land that is open saves for it.
            return () => lands.OnEnhanceLand(asked);
        }

        var offers = new List<(BigNumber Price, Func<ResultCode> Buy)>();
        offers.AddRange(lands.Config.Lands
            .Where(land => lands.GetPlayerLand(land.LandId) is { Level: < WorldLandConstant.LAND_LEVEL_MAX })
            .Select(land => (lands.GetLandEnhanceCost(land.LandId), (Func<ResultCode>)(() => lands.OnEnhanceLand(land.LandId)))));
        foreach (var artifact in service.Config.Artifacts)
        {
            if (service.Artifacts.IsOwned(artifact.Id))
            {
                service.Artifacts.Wear(artifact.Id);
                if (service.Artifacts.GetEnhanceCost(artifact.Id, out var cost))
                {
                    offers.Add((cost, () => service.Artifacts.Enhance(artifact.Id)));
                }
            }
            else if (service.Config.GetUnlockData(artifact.Id) is { IsMet: true } unlock)
            {
                // A new one gives as much as twelve levels.
                offers.Add((unlock.BuyCost / 12, () => service.OnBuyArtifact(artifact.Id)));
            }
        }

        return offers.OrderBy(static offer => offer.Price).Select(static offer => offer.Buy).FirstOrDefault();
    }
}
