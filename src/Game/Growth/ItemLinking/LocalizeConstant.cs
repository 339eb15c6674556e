namespace Localize;

/// <summary>Text keys of link sets.</summary>
public static partial class LocalizeConstant
{
    public const string LINKING_DES = "linking_des";
    public const string LINKING_MISSING = "linking_missing";
}
