namespace Skill;

/// <summary>The content of the message <c>skill_equipped</c>: a slot of the skill bar was filled or emptied.</summary>
/// <param name="SlotId">The slot.</param>
/// <param name="SkillId">The skill that is in the slot now; if the slot is empty now, the one that was in it.</param>
public readonly record struct EquipSkillMessage(int SlotId, int SkillId);
