/*
 * Holds keys under which texts are looked up. Those with {0} are patterns to fill in first:
 * ENEMY_NAME_X with 5 gives enemy_name_5.
 */
namespace Localize;

/// <summary>The texts around the campaign's battle.</summary>
public static partial class LocalizeConstant
{
    public const string ENEMY_NAME_X = "enemy_name_{0}";
    public const string MAP_NAME_X = "map_name_{0}";
    public const string PETAL_X = "petal_{0}";
    public const string BOSS_OF = "boss_of";
    public const string LOSE_TIP = "lose_tip";
    public const string WAY_SUMMON = "way_summon";
    /// <summary>
    /// Unlike its neighbours, this value does not follow the constant's name.
    /// </summary>
    public const string WAY_DUNGEON = "feature_name_dungeon";
    public const string LOSE_TIP_TRAINING = "lose_tip_training";
    public const string LOSE_TIP_SUMMON = "lose_tip_summon";
    public const string LOSE_TIP_DUNGEON = "lose_tip_dungeon";
}
