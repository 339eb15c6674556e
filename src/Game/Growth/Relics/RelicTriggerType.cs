namespace Relic;

/// <summary>What wakes the skill of a relic.</summary>
public enum RelicTriggerType
{
    none = 0,
    equip_pet_type = 1,
    skill_active = 2,
}
