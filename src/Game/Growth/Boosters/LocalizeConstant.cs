namespace Localize;

/// <summary>Text keys of boosters.</summary>
public static partial class LocalizeConstant
{
    public const string BOOSTER_NAME_X = "booster_name_{0}";
    public const string VIP_DES = "vip_des";
    public const string VIP_NEXT_X_Y = "vip_next_x_y";
}
