namespace Zodiac;

/// <summary>Extensions of <see cref="ZodiacEquipType"/>.</summary>
public static class ZodiacEquipTypeExtension
{
    /// <summary>Whether the star can hold any item of a rarity.</summary>
    public static bool IsOfRarity(this ZodiacEquipType type) => type is
        ZodiacEquipType.skill_rarity or ZodiacEquipType.pet_rarity or ZodiacEquipType.weapon_rarity or ZodiacEquipType.armor_rarity;
}
