namespace Localize;

/// <summary>Text keys of rings.</summary>
public static partial class LocalizeConstant
{
    public const string RINGS_OWNED = "rings_owned";
    public const string RINGS_EMPTY = "rings_empty";
}
