namespace Membership;

/// <summary>A benefit that members have all the time.</summary>
/// <param name="Picture">Its picture.</param>
/// <param name="Text">Its description.</param>
public sealed record MembershipPerk(string Picture, string Text)
{
    public static IReadOnlyList<MembershipPerk> All
    {
        get
        {
            var membership = PlayerService.MembershipService;
            return
            [
                new("icon_menu/dungeon", Translate(LocalizeConstant.MEMBERSHIP_SWEEP)),
                new("icon_expedition/tower", Translate(LocalizeConstant.MEMBERSHIP_TOWER_X, membership.MinigameUnlockLevel)),
                new(LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key),
                    Translate(LocalizeConstant.MEMBERSHIP_RING_LEVEL_X, membership.GetRingDungeonRingLevelBonus())),
                new("icon_menu/auto",
                    Translate(LocalizeConstant.MEMBERSHIP_RING_CARDS_X, membership.GetRingDungeonWatchAdBonus())),
            ];
        }
    }

    private static string Translate(string key, params object[] args) => Texts.Text(key, args);
}
