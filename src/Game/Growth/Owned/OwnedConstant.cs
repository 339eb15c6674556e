namespace Owned;

/// <summary>Constants of all items that are owned in copies: weapons, armors, skills and pets.</summary>
public static class OwnedConstant
{
    /// <summary>The id that means "no item", as in an empty slot.</summary>
    public const int NONE = -1;

    public const int LEVEL_DEFAULT = 1;
    public const int LEVEL_MAX = 100;

    /// <summary>How many copies are fused into one of the next better item.</summary>
    public const int FUSE_NUMBER = 5;
}
