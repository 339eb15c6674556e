namespace AssetLoad;

/// <summary>The names of the badges for kinds of gear. Those for empty slots are plain violet.</summary>
public static class PathService
{
    public static string GetWeaponIconType(bool getIconDefault) => GetIconType("weapon", getIconDefault);

    public static string GetArmorIconType(bool getIconDefault) => GetIconType("armor", getIconDefault);

    public static string GetRingIconType(bool getIconDefault) => GetIconType("ring", getIconDefault);

    private static string GetIconType(string kind, bool isDefault) => $"{kind}_icon_type{(isDefault ? "_default" : "")}";
}
