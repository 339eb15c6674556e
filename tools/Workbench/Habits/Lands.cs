using QuestBase;
using UnlockFeature;
using WorldLand;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Sends heroes to the lands that suit them, and spends their harvest on the cheapest land or artifact.
    /// </summary>
    public Habit LiveInTheClouds { get; } = new(FeatureType.world_land, static () =>
    {
        var lands = PlayerService.WorldLandService;
        lands.OnClaimIdleRewardAll();
        while (lands.Ads.CanWatch && AdPatience.IsLeftForMore)
        {
            lands.OnWatchAdGetBuff(static _ => { });
        }

        // An empty land gets a hero without a land, or the one from the poorest land.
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
            // If a quest asks for the level of an unlocked land, the player saves for that.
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
                service.Artifacts.Equip(artifact.Id);
                if (service.Artifacts.GetEnhanceCost(artifact.Id, out var cost))
                {
                    offers.Add((cost, () => service.Artifacts.Enhance(artifact.Id)));
                }
            }
            else if (service.Config.GetUnlockData(artifact.Id) is { IsMet: true } unlock)
            {
                // A new artifact is worth twelve levels of an old one.
                offers.Add((unlock.BuyCost / 12, () => service.OnBuyArtifact(artifact.Id)));
            }
        }

        return offers.OrderBy(static offer => offer.Price).Select(static offer => offer.Buy).FirstOrDefault();
    }
}
