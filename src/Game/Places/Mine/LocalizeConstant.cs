namespace Localize;

/// <summary>The texts of the mine.</summary>
public static partial class LocalizeConstant
{
    public const string MINE_LEVEL = "mine_level";
    public const string MINE_UNLOAD = "mine_unload";
    public const string MINE_MARKET = "mine_market";
    public const string MINE_DIG = "mine_dig";
    public const string NEW_GOODS = "new_goods";
    public const string NEW_GOODS_IN = "new_goods_in";
    public const string MINER_SHIFTS_X_Y = "miner_shifts_x_y";
    public const string MINER_DONE_X = "miner_done_x";
    public const string MORE_CRYSTAL = "more_crystal";
    public const string INSTRUCTION_MINE_TITLE = "instruction_mine_title";
    public const string MINE_HELP_LOADS = "mine_help_loads";
    public const string MINE_HELP_SOMEBODY = "mine_help_somebody";
    public const string INSTRUCTION_MINE = "instruction_mine_{0}";
}
