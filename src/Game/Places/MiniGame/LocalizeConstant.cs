namespace Localize;

/// <summary>The texts of the mini game.</summary>
public static partial class LocalizeConstant
{
    public const string TOWER_HINT = "tower_hint";
    public const string TOWER_HINT_TOOL = "tower_hint_tool";
    public const string TOWER_TOOL_WAND = "tower_tool_wand";
    public const string TOWER_TOOL_SPHERE = "tower_tool_sphere";
    public const string TOWER_AUTO_RUNNING = "tower_auto_running";
    public const string TOWER_AUTO_NOTHING = "tower_auto_nothing";
    public const string TOWER_AUTO_DONE = "tower_auto_done";
    public const string FULL = "full";
    public const string NEXT_FLOOR = "next_floor";
    public const string OUT_OF_TORCH = "out_of_torch";
    public const string NEED_TORCH = "need_torch";
    public const string INSTRUCTION_TOWER_TITLE = "instruction_tower_title";
    public const string INSTRUCTION_SHOW = "instruction_show";
}
