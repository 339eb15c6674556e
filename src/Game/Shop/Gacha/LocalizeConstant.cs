namespace Localize;

/// <summary>The texts of the gacha.</summary>
public static partial class LocalizeConstant
{
    public const string AUTO_SUMMON = "auto_summon";
    public const string GACHA_CHANCES = "gacha_chances";
    public const string NEW_FIND = "new_find";
    public const string PRICE_EACH = "price_each";
}
