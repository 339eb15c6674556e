namespace Localize;

/// <summary>Text keys of heroes and of the places where players get them.</summary>
public static partial class LocalizeConstant
{
    public const string HERO_OVERVIEW = "hero_overview";
    public const string OBTAIN_HERO_IN_FIRST_PURCHASE = "obtain_hero_in_first_purchase";
    public const string OBTAIN_HERO_IN_FIRST_AD_BONUS = "obtain_hero_in_first_ad_bonus";
    public const string OBTAIN_HERO_IN_MINE_MARKET = "obtain_hero_in_mine_market";
    public const string COMING_SOON = "coming_soon";
    public const string ASCENDED_X = "ascended_x";
}
