namespace Gacha;

/// <summary>What holds for all summons, whatever the tables say.</summary>
public static class GachaConstant
{
    /// <summary>The most things that one ad brings, and how many ads raise that.</summary>
    public const int MAX_GACHA_AD_LEVEL = 35;

    /// <summary>Minutes from one ad to the next.</summary>
    public const double AD_COOLDOWN = 10;
}
