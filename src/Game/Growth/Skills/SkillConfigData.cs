/*
 * Loads the skill tables and splits each row of "skills" in two: the item part goes into an
 * OwnedTable together with "skill_levels", the battle part into a dictionary by skill id.
 */
using System.Diagnostics.CodeAnalysis;
using Owned;

namespace Skill;

/// <summary>The tables of skills.</summary>
public sealed class SkillConfigData : IConfigData<SkillConfigData>
{
    private readonly Dictionary<int, SkillEffectConfigCsv> effects;

    private SkillConfigData(Content content)
    {
        var rows = content.ReadTable("skills").Read(
            static row => (Item: OwnedItemCsv.Read(row), Battle: SkillEffectConfigCsv.Read(row)));
        Skills = new OwnedTable([.. rows.Select(static row => row.Item)], content.ReadTable("skill_levels"));
        // ToDictionary throws on a duplicate id, so ids in the table must be unique.
        effects = rows.ToDictionary(static row => row.Battle.SkillId, static row => row.Battle);
    }

    public OwnedTable Skills { get; }

    public static SkillConfigData Load(Content content) => new(content);

    public bool TryGetSkillEffectConfig(int skillId, [NotNullWhen(true)] out SkillEffectConfigCsv? skill) =>
        effects.TryGetValue(skillId, out skill);
}
