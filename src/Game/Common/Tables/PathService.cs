namespace AssetLoad;

/// <summary>The names of the badges for kinds of gear. Those for empty slots are paler.</summary>
public static class PathService
{
    public static string GetWeaponIconType(bool getIconDefault) => Name("weapon", getIconDefault);

    public static string GetArmorIconType(bool getIconDefault) => Name("armor", getIconDefault);

    public static string GetRingIconType(bool getIconDefault) => Name("ring", getIconDefault);

    private static string Name(string kind, bool isDefault) => $"{kind}_icon_type{(isDefault ? "_default" : "")}";
}
