using UnlockFeature;

namespace Membership;

/// <summary>Something that members may do all the time.</summary>
/// <param name="Feature">Where they do it.</param>
/// <param name="Picture">Its picture.</param>
/// <param name="Text">What it is.</param>
public sealed record MembershipPerk(FeatureType Feature, string Picture, string Text)
{
    /// <summary>All of them, but for those whose place is not in the game yet.</summary>
    public static IReadOnlyList<MembershipPerk> All
    {
        get
        {
            var member = PlayerService.MembershipService;
            return
            [
                .. new MembershipPerk[]
                {
                    new(FeatureType.dungeon, "icon_menu/dungeon", Read(LocalizeConstant.MEMBERSHIP_SWEEP)),
                    new(FeatureType.mini_game, "icon_expedition/tower", Read(LocalizeConstant.MEMBERSHIP_TOWER_X, member.MinigameUnlockLevel)),
                    new(FeatureType.ring_dungeon, LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key),
                        Read(LocalizeConstant.MEMBERSHIP_RING_LEVEL_X, member.GetRingDungeonRingLevelBonus())),
                    new(FeatureType.ring_dungeon, "icon_menu/auto",
                        Read(LocalizeConstant.MEMBERSHIP_RING_CARDS_X, member.GetRingDungeonWatchAdBonus())),
                }.Where(static perk => FeaturePlaces.IsBuilt(perk.Feature)),
            ];
        }
    }

    private static string Read(string key, params object[] args) => LocalizeService.GetLocalizedString(key, args);
}
