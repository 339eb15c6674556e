namespace Skill;

/// <summary>Comes with <c>skill_equipped</c>: a slot of the skill bar holds another skill, or -1 for none.</summary>
public readonly record struct EquipSkillMessage(int SlotId, int SkillId);
