namespace Localize;

/// <summary>Text keys of alchemy.</summary>
public static partial class LocalizeConstant
{
    public const string RESEARCH = "research";
    public const string RESEARCH_TAKES = "research_takes";
    public const string RESEARCH_NAME_X = "research_name_x";
    public const string FINISH = "finish";
    public const string EUREKA = "eureka";
    public const string OUT_OF_ORE = "out_of_ore";
    public const string NEED_ORE = "need_ore";
    public const string SEARCH_TOWER_ORE = "search_tower_ore";
}
