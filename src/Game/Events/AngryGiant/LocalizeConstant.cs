namespace Localize;

/// <summary>The texts of the Angry Giant event.</summary>
public static partial class LocalizeConstant
{
    public const string RANKING = "ranking";
    public const string LEAGUE_RULE = "league_rule";
    public const string LEAGUE_RULE_TOP = "league_rule_top";
    public const string LEAGUE_RULE_BOTTOM = "league_rule_bottom";
    public const string LEAGUE_GIANT = "league_giant";
    public const string LEAGUE_HERO_DES = "league_hero_des";
    public const string OUT_OF_LEAGUE_KEY = "out_of_league_key";
    public const string OUT_OF_CANDY = "out_of_candy";
    public const string CALM_GIANT = "calm_giant";
    public const string CALM_GIANT_DES = "calm_giant_des";
    public const string SEASON_END = "season_end";
    public const string PLACE_X = "place_x";
    public const string LEAGUE_RISE = "league_rise";
    public const string LEAGUE_STAY = "league_stay";
    public const string LEAGUE_FALL = "league_fall";
    public const string LEAGUE_NO_REWARD = "league_no_reward";
    public const string NEXT_SEASON = "next_season";
}
