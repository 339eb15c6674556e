namespace Localize;

/// <summary>The texts of the ring dungeon.</summary>
public static partial class LocalizeConstant
{
    public const string RING_CREATING = "ring_creating";
    public const string RING_CREATING_TITLE = "ring_creating_title";
    public const string RING_DUNGEON_CHOOSE_CARD = "ring_dungeon_choose_card";
    public const string RING_DUNGEON_FLOOR_TIME = "ring_dungeon_floor_time";
    public const string RING_DUNGEON_FORGE_RING = "ring_dungeon_forge_ring";
    public const string RING_DUNGEON_NEW_CARDS = "ring_dungeon_new_cards";
    public const string RING_DUNGEON_REST = "ring_dungeon_rest";
    public const string RING_DUNGEON_SELECT_HERO = "ring_dungeon_select_hero";
    public const string RING_DUNGEON_WIN_FLOOR = "ring_dungeon_win_floor";
    public const string RING_EFFECTS_EMPTY = "ring_effects_empty";
    public const string DUNGEON_EFFECTS_EMPTY = "dungeon_effects_empty";
    public const string RING_FORGED = "ring_forged";
    public const string RING_GIVEN_UP = "ring_given_up";
    public const string RING_KEPT = "ring_kept";
}
