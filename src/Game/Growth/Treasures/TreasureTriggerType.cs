namespace Treasures;

/// <summary>When the skill of an equipped treasure is active.</summary>
public enum TreasureTriggerType
{
    /// <summary>Always.</summary>
    none = 0,

    /// <summary>While at least a given number of pets of one type is equipped.</summary>
    equip_pet_type = 1,

    /// <summary>From the cast of a given skill of the skill bar until that skill ends.</summary>
    skill_active = 2,

    /// <summary>While a given pet is equipped.</summary>
    equip_pet_id = 3,
}
