/*
 * Adds to SheetOwnedItems what is special to skills: a header with the hero beside the slots of
 * the skill bar, and a second page with the linking sets of skills.
 */
using ItemLinking;
using Owned;
using Skill;

[assembly: SheetView<SheetSkillUI>(SheetType.sheet_skill)]

namespace Skill;

/// <summary>The sheet with all skills, below the slots of the skill bar.</summary>
public sealed class SheetSkillUI : SheetOwnedItems
{
    private readonly HeroBanner heroBanner = new() { Width = 416, Height = 344 };

    public SheetSkillUI()
        : base(PlayerService.SkillService.Skills, MessageId.skill_selecting)
    {
        // Slots are numbered from 1 to SLOT_MAX, not from 0; six of them fill two rows of the
        // header's three columns.
        Slots =
        [
            .. Enumerable.Range(1, PlayerSkillCollection.SLOT_MAX)
                .Select(static slot => new OwnedSlotUI(PlayerService.SkillService.Skills, slot, 158, Anchor.Left)),
        ];
        SecondPage = LinkingSetsUI.MakePage(ItemLinkingType.skill);
    }

    public override void WillEnter(object[] args)
    {
        base.WillEnter(args);
        // Set on each entry, so that a change of hero shows.
        heroBanner.ShowHeroBanner(PlayerService.HeroService.GetHeroUsing());
    }

    protected override IReadOnlyList<Node> BuildHeader() =>
    [
        new Row { Gap = 34, Children = [heroBanner, new Grid { Grow = 1, Columns = 3, RowGap = 28, Children = Slots }] },
    ];
}
