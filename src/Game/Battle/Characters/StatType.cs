namespace Character;

/// <summary>The stats of a fighter. A value's name is also its text key.</summary>
public enum StatType
{
    none = 0,
    attack_speed = 1,
    health = 2,
    health_regen = 3,
    attack = 4,
    critical_chance = 5,
    critical_damage = 6,
    double_shot = 7,
    triple_shot = 8,
}
