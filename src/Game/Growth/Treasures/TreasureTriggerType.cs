namespace Treasures;

/// <summary>What wakes the skill of a treasure that is worn.</summary>
public enum TreasureTriggerType
{
    /// <summary>It is always awake.</summary>
    none = 0,

    /// <summary>So many pets of a family come along.</summary>
    equip_pet_type = 1,

    /// <summary>The player has cast a skill, until that ends.</summary>
    skill_active = 2,

    /// <summary>A pet comes along.</summary>
    equip_pet_id = 3,
}
