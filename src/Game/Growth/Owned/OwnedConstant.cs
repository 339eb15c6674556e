namespace Owned;

/// <summary>What holds for everything that is owned in copies.</summary>
public static class OwnedConstant
{
    /// <summary>Stands for nothing where an id is expected, as in an empty slot.</summary>
    public const int NONE = -1;

    public const int LEVEL_DEFAULT = 1;
    public const int LEVEL_MAX = 100;

    /// <summary>How many copies make one of the next better thing.</summary>
    public const int FUSE_NUMBER = 5;
}
