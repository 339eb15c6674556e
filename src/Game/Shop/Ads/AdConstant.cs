namespace Ads;

public static class AdConstant
{
    /// <summary>Stands for days or seconds without ads that never end.</summary>
    public const int INFINITY_DURATION = -1;

    /// <summary>Seconds between saves of the remaining time while double speed runs.</summary>
    public const float TIME_CHECK = 3;
}
