namespace UI;

/// <summary>The keys under which screens are registered.</summary>
public enum ScreenType
{
    screen_main_menu = 1,
    screen_dungeon_gem = 2,
    screen_dungeon_gold = 3,
    screen_dungeon_relic = 4,
    screen_dungeon_trait = 5,
    screen_dungeon_ring = 7,
    screen_event_angry_giant = 8,
    screen_world_land = 11,
}
