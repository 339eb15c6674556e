namespace QuestBase;

/// <summary>The thing or place that the task of a quest is about, such as a relic or a dungeon.</summary>
public enum QuestTarget
{
    none = 0,
    stat = 1,
    campaign = 2,
    dungeon_gem = 3,
    dungeon_gold = 4,
    dungeon_relic = 5,
    dungeon_trait = 6,
    dungeon_ring = 7,
    enemy_campaign = 8,
    item = 9,
    skill = 10,
    pet = 11,
    ring = 12,
    campaign_wave = 13,
    daily_quest = 14,
    money = 15,
    relic = 16,
    hero_level = 17,
    research = 18,
    movable_ad = 19,
}
