namespace Localize;

/// <summary>The names of features, and the texts about those that have just been unlocked.</summary>
public static partial class LocalizeConstant
{
    public const string UNLOCK_NEW = "unlock_new";
    public const string FEATURE_NAME_X = "feature_name_{0}";
    public const string X_UNLOCK_CONTENT = "{0}_unlock_content";
}
