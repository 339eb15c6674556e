using UnlockFeature;
using WorldLand;

namespace Workbench;

internal sealed partial class Habits
{
    /// <summary>Everybody lives somewhere, best at home; what is harvested raises the lands evenly, and quests are claimed.</summary>
    public Habit LiveInTheClouds { get; } = new(FeatureType.world_land, static () =>
    {
        var lands = PlayerService.WorldLandService;
        lands.OnClaimIdleRewardAll();
        while (lands.Ads.CanWatch)
        {
            lands.OnWatchAdGetBuff(static _ => { });
        }

        foreach (var land in lands.Config.Lands.Reverse().Where(land => lands.GetPlayerLand(land.LandId) is { IsInhabited: false }))
        {
            var hero = lands.Config.Heroes
                .Where(hero => PlayerService.HeroService.IsHeroOwned(hero.HeroId) && !lands.IsHeroEquippedInAnyLand(hero.HeroId))
                .OrderByDescending(hero => hero.Class == land.Class).FirstOrDefault();
            lands.OnBindingHeroToLand(hero?.HeroId ?? WorldLandConstant.HERO_BINDING_NONE, land.LandId);
        }

        while (lands.OnEnhanceLand(Enumerable.Range(1, lands.GetNewestLand()).MinBy(land => lands.GetLandEnhanceCost(land).GetValueInDouble()))
            .LogicCode == LogicCode.SUCCESS)
        {
        }

        while (lands.ClaimWorldQuest().LogicCode == LogicCode.SUCCESS)
        {
        }
    });
}
