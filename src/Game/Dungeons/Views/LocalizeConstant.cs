namespace Localize;

/// <summary>The texts around the dungeons.</summary>
public static partial class LocalizeConstant
{
    public const string RUN_AWAY = "run_away";
    public const string LEAVE_BOSS = "leave_boss";
    public const string DUNGEON_KEY_KEPT = "dungeon_key_kept";
    public const string BEST_LEVEL_X = "best_level_x";
    public const string GET_DUNGEON_KEY = "get_dungeon_key";
    public const string TRAIT_DUNGEON_DES = "trait_dungeon_des";
    public const string OUT_OF_DUNGEON_KEY = "out_of_dungeon_key";
    public const string NEED_DUNGEON_KEY = "need_dungeon_key";
    public const string NEW_DAY_IN = "new_day_in";
    public const string LEAGUE_SHOP = "league_shop";
    public const string LEAGUE_SHOP_KEY = "league_shop_key";
}
