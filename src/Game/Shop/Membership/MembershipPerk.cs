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
            var member = PlayerService.MembershipService;
            return
            [
                new("icon_menu/dungeon", Read(LocalizeConstant.MEMBERSHIP_SWEEP)),
                new("icon_expedition/tower", Read(LocalizeConstant.MEMBERSHIP_TOWER_X, member.MinigameUnlockLevel)),
                new(LoadSpriteService.LoadCurrencyIcon(MoneyType.dungeon_ring_key),
                    Read(LocalizeConstant.MEMBERSHIP_RING_LEVEL_X, member.GetRingDungeonRingLevelBonus())),
                new("icon_menu/auto",
                    Read(LocalizeConstant.MEMBERSHIP_RING_CARDS_X, member.GetRingDungeonWatchAdBonus())),
            ];
        }
    }

    private static string Read(string key, params object[] args) => Texts.Text(key, args);
}
