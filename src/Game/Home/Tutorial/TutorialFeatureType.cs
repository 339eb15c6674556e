/*
 * Identifies each tutorial by a fixed number. The player's saved progress holds these values, so
 * renaming or renumbering a member can break existing saves; 12 is unassigned.
 */
namespace Tutorial;

/// <summary>The tutorials.</summary>
public enum TutorialFeatureType
{
    first_tutorial = 0,
    fight_boss = 1,
    item_tutorial = 2,
    skill_tutorial = 3,
    pet_tutorial = 4,
    gem_dungeon_tutorial = 5,
    research_learn_buff = 6,
    tower_tutorial = 7,
    relic_dungeon_tutorial = 8,
    trait_dungeon_tutorial = 9,
    relic_tutorial = 10,
    trait_tutorial = 11,
    event_angry_giant = 13,
    account_linking = 14,
    mine_instruction_tutorial = 15,
    zodiac_tutorial = 16,
    x2_speed = 17,
    world_land_tutorial = 18,
    artifact_tutorial = 19,
}
