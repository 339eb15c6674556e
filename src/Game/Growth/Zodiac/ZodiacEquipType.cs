namespace Zodiac;

/// <summary>The kinds of items that a star can hold. A value's name is also its text key.</summary>
public enum ZodiacEquipType
{
    skill_id = 0,
    skill_rarity = 1,
    pet_id = 2,
    pet_type = 3,
    pet_rarity = 4,
    weapon_id = 5,
    weapon_rarity = 6,
    armor_id = 7,
    armor_rarity = 8,
    hero_id = 9,
}
