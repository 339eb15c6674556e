/*
 * Names the places where a pack can be shown, each with a fixed number: popups 0 to 10, shop 11 to
 * 13, redirects 14 and 15.
 */
namespace Tracking;

/// <summary>Where a pack was shown.</summary>
public enum ProductShowPositionType
{
    pop_up_login = 0,
    pop_up_main = 1,
    pop_up_dungeon = 2,
    pop_up_guardian_domain = 3,
    pop_up_hero_infor = 4,
    pop_up_mine = 5,
    pop_up_alchemy = 6,
    pop_up_tower = 7,
    pop_up_zodiac = 8,
    pop_up_battle_pass = 9,
    pop_up_auto_blessing = 10,
    shop_bundles = 11,
    shop_limited = 12,
    shop_special = 13,
    redirect_zodiac = 14,
    redirect_land_world = 15,
}
