using Owned;
using Skill;

[assembly: ModalView<ModalSkillDetail>(ModalType.modal_skill_detail)]

namespace Skill;

/// <summary>The modal with the details of a skill.</summary>
public sealed class ModalSkillDetail()
    : ModalSlottedDetail(PlayerService.SkillService.Skills, MessageId.skill_selecting)
{
    protected override IReadOnlyList<DetailSection> BuildSections() => [new SkillDescriptionSection(Id)];
}
