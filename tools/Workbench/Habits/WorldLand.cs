using QuestBase;
using UnlockFeature;
using WorldLand;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>
    /// Collects the soul of all lands, sends heroes to empty ones, and spends the soul on the cheapest level of a land
    /// or an artifact.
    /// </summary>
    public Habit ManageWorldLand { get; } = new(FeatureType.world_land, static () =>
    {
        var lands = PlayerService.WorldLandService;
        lands.OnClaimIdleRewardAll();
        while (lands.Ads.CanWatch && AdBudget.HasExtraAdsLeft)
        {
            lands.OnWatchAdGetBuff(static _ => { });
        }

        // A land without a hero gets one who lives nowhere, or the one from the land with the lowest number.
        foreach (var land in lands.Config.Lands.Reverse().Where(land => lands.GetPlayerLand(land.LandId) is { IsInhabited: false }))
        {
            var hero = lands.Config.Heroes
                .Where(hero => PlayerService.HeroService.IsHeroOwned(hero.HeroId) && FindLandOfHero(hero.HeroId) < land.LandId)
                .OrderBy(hero => FindLandOfHero(hero.HeroId)).ThenByDescending(hero => hero.Class == land.Class).FirstOrDefault();
            lands.OnBindingHeroToLand(hero?.HeroId ?? WorldLandConstant.HERO_BINDING_NONE, land.LandId);
        }

        int FindLandOfHero(int hero) => lands.GetLandOfHero(hero)?.LandId ?? 0;

        while (FindCheapestUpgrade() is { } buyUpgrade && buyUpgrade().LogicCode == LogicCode.SUCCESS)
        {
        }

        while (lands.ClaimWorldQuest().LogicCode == LogicCode.SUCCESS)
        {
        }
    });

    /// <summary>Returns the action that buys the cheapest upgrade for soul, or null if there is none.</summary>
    private static Func<ResultCode>? FindCheapestUpgrade()
    {
        var lands = PlayerService.WorldLandService;
        var artifacts = PlayerService.ArtifactService;
        if (PlayerService.QuestService.GetCurrentMainQuest() is
            {
                QuestState: QuestState.doing,
                BaseQuest.QuestData: { QuestType: QuestType.world_land_level_reach, TargetId: var landOfQuest },
            } &&
            lands.GetPlayerLand(landOfQuest) is not null)
        {
            // If a quest asks for the level of an unlocked land, the player saves soul for that.
            return () => lands.OnEnhanceLand(landOfQuest);
        }

        var offers = new List<(BigNumber Price, Func<ResultCode> Buy)>();
        offers.AddRange(lands.Config.Lands
            .Where(land => lands.GetPlayerLand(land.LandId) is { Level: < WorldLandConstant.LAND_LEVEL_MAX })
            .Select(land => (lands.GetLandEnhanceCost(land.LandId), (Func<ResultCode>)(() => lands.OnEnhanceLand(land.LandId)))));
        foreach (var artifact in artifacts.Config.Artifacts)
        {
            if (artifacts.Artifacts.IsOwned(artifact.Id))
            {
                artifacts.Artifacts.Equip(artifact.Id);
                if (artifacts.Artifacts.GetEnhanceCost(artifact.Id, out var cost))
                {
                    offers.Add((cost, () => artifacts.Artifacts.Enhance(artifact.Id)));
                }
            }
            else if (artifacts.Config.GetUnlockData(artifact.Id) is { IsMet: true } unlock)
            {
                // A new artifact is worth twelve levels of an old one.
                offers.Add((unlock.BuyCost / 12, () => artifacts.OnBuyArtifact(artifact.Id)));
            }
        }

        return offers.OrderBy(static offer => offer.Price).Select(static offer => offer.Buy).FirstOrDefault();
    }
}
