namespace Localize;

/// <summary>Text keys of relics.</summary>
public static partial class LocalizeConstant
{
    public const string RELIC_COLLECTION = "relic_collection";
    public const string RELIC_FIND = "relic_find";
    public const string RELIC_FOUND = "relic_found";
}
