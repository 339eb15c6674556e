using Owned;

namespace Skill;

/// <summary>The player's saved skills, and those in the slots of the skill bar.</summary>
public sealed class PlayerSkillCollection : BasePlayerComponent
{
    public const int SLOT_MAX = 6;

    public OwnedStock SkillOwned { get; } = new("skill_id");

    public OwnedSlots SkillSlots { get; } = new(SLOT_MAX, "skill_id");

    /// <summary>Whether skills are cast automatically.</summary>
    public bool AutoSkill { get; set; } = true;

    protected override void Describe(SavedFields fields)
    {
        SkillOwned.Describe(fields, "skill_owned");
        SkillSlots.Describe(fields, "skill_slot");
        AutoSkill = fields.Value("auto_skill", AutoSkill);
    }
}
