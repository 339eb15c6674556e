namespace Localize;

/// <summary>Text keys of artifacts.</summary>
public static partial class LocalizeConstant
{
    public const string ARTIFACT_NEW = "artifact_new";
    public const string ARTIFACT_TYPE_DES = "artifact_type_des_{0}";
}
