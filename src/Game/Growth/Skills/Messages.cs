namespace Skill;

/// <summary>Comes with <c>skill_equipped</c>: a slot of the skill bar has changed.</summary>
/// <param name="SlotId">The slot.</param>
/// <param name="SkillId">What came into it; of a slot that is empty now, what was in it.</param>
public readonly record struct EquipSkillMessage(int SlotId, int SkillId);
