namespace Localize;

/// <summary>The texts of boards of lasting bonuses.</summary>
public static partial class LocalizeConstant
{
    /// <summary>The name of a node, by the picture of its effect.</summary>
    public const string BONUS_NAME = "bonus_name_{0}";
    public const string NODE_NEEDS_X_Y = "node_needs_x_y";
}
