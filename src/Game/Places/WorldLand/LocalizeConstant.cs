namespace Localize;

/// <summary>The texts of the world land.</summary>
public static partial class LocalizeConstant
{
    public const string WORLD_LEVEL_TITLE = "world_level_title";
    public const string WORLD_EXP = "world_exp";
    public const string LAND_EVERY_X = "land_every_x";
    public const string LAND_HOLDS = "land_holds";
    public const string LAND_LIKES_X = "land_likes_x";
    public const string LAND_HOME = "land_home";
    public const string LAND_EMPTY = "land_empty";
    public const string LAND_SEND = "land_send";
    public const string LAND_WHO = "land_who";
    public const string LAND_SWAP_X_Y = "land_swap_x_y";
    public const string LAND_HARVEST = "land_harvest";
    public const string NEW_LAND = "new_land";
    public const string MORE_SOUL = "more_soul";
    public const string CHANGE = "change";
}
