namespace Artifact;

/// <summary>What wakes the skill of an artifact.</summary>
public enum ArtifactTriggerType
{
    none = 0,
    equip_pet_type = 1,
    skill_active = 2,
    equip_pet_id = 3,
}
