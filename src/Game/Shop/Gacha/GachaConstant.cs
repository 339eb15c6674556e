namespace Gacha;

/// <summary>The constants of the gacha that are in no table.</summary>
public static class GachaConstant
{
    /// <summary>
    /// The most items that one ad can summon, and the highest value of <see cref="PlayerGacha.WatchAdLevel"/>.
    /// </summary>
    public const int MAX_GACHA_AD_LEVEL = 35;

    /// <summary>Minutes from one ad to the next for the same kind of items.</summary>
    public const double AD_COOLDOWN = 10;
}
