namespace Localize;

/// <summary>Text keys of traits.</summary>
public static partial class LocalizeConstant
{
    public const string TRAIT_EMPTY = "trait_empty";
    public const string TRAIT_EMPTY_DES = "trait_empty_des";
    public const string TRAIT_INFO = "trait_info";
    public const string TRAIT_LOCK_X = "trait_lock_x";
    public const string TRAIT_SYNERGY = "trait_synergy";
    public const string TRAIT_SYNERGY_DES = "trait_synergy_des";
}
