namespace Shop;

/// <summary>The types of packs. Each type can have its own sale dates.</summary>
public enum PackType
{
    none = 0,
    ad = 1,
    hero = 2,
    membership = 3,
    auto_booster = 4,
    remove_ad = 5,
    honey_moon = 6,
    mid_autumn = 7,
    halloween = 8,
    mine = 9,
    black_friday = 10,
    world_land = 11,
    christmas = 12,
    zodiac = 13,
    valentine = 14,
    surprise_gift = 15,
    mini_game = 16,
    event_angry_giant = 17,
    trait = 18,
    woman_day = 19,
    segment = 20,
    easter = 21,
    battle_pass = 22,
    may_day = 23,
    children_day = 24,
    happy_month = 25,
    radiant_celebration = 26,
    relic = 27,
}
