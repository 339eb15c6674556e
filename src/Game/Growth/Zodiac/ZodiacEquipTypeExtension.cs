namespace Zodiac;

/// <summary>What can be asked of the things that stars hold.</summary>
public static class ZodiacEquipTypeExtension
{
    /// <summary>Whether it is anything of a rarity.</summary>
    public static bool IsOfRarity(this ZodiacEquipType type) => type is
        ZodiacEquipType.skill_rarity or ZodiacEquipType.pet_rarity or ZodiacEquipType.weapon_rarity or ZodiacEquipType.armor_rarity;
}
