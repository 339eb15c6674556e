namespace IAP;

/// <summary>The types of products. Those without a <see cref="ProductHandler"/> are not sold.</summary>
public enum IAPProductType
{
    undefined = -1,
    battle_pass = 1,
    shop_bundle = 2,
    shop_special = 3,
    shop_limited = 4,
    shop_gems = 5,
    membership = 6,
    mine_market = 7,
    mine_special_pack = 8,
    world_land_pack = 9,
    zodiac_pack = 10,
    segment = 11,
    ultimate_guardian_pack = 12,
}
