namespace Direction;

/// <summary>The destinations to which <see cref="DirectionService"/> can send the player.</summary>
public enum DirectionType
{
    none = 0,
    summon = 1,
    dungeon = 2,
    alchemy = 3,
    tower = 4,
    skill = 5,
    pet = 6,
    battle_pass = 7,
    shop_special = 8,
    shop_bundle = 9,
    first_purchase = 10,
    enhance_stat = 11,
    mine_market = 12,
    shop_limited = 13,
    guardian_shop = 14,
    first_ad_bonus = 15,
    weapon = 16,
    armor = 17,
    ring = 18,
}
