namespace Localize;

/// <summary>Text keys of boards of lasting bonuses.</summary>
public static partial class LocalizeConstant
{
    /// <summary>The name of a node. The parameter is the file name of its icon.</summary>
    public const string BONUS_NAME = "bonus_name_{0}";
    public const string NODE_NEEDS_X_Y = "node_needs_x_y";
}
