using Effect;
using Owned;
using Skill;
using Treasures;

[assembly: ModalView<ModalTreasureLink>(ModalType.modal_artifact_description_detail)]
[assembly: ModalView<ModalTreasureLink>(ModalType.modal_relic_description_detail)]

namespace Treasures;

/// <summary>Shows the pets or skills that a linked word in a treasure's description stands for.</summary>
/// <remarks>A single skill is shown with its description, anything else as cards.</remarks>
public sealed class ModalTreasureLink : Modal
{
    private const int Columns = 4;
    private const float CardSize = 192;

    public override IReadOnlyList<Sample> Samples =>
    [
        new("a skill", PlayerService.RelicService.Relics.GetLink(103, 1)),
        new("skills", TreasureLink.OfTarget(new EffectData(
            EffectType.use_skill_type, 0, CalculationType.none, EffectTarget.hero, EffectTargetId: (int)RarityEnum.rare))),
        new("pets", PlayerService.RelicService.Relics.GetLink(102, 0))
        {
            Prepare = static () => PlayerService.PetService.Pets.OnEarn(1, 30),
        },
        new("two lines", PlayerService.RelicService.Relics.GetLink(128, 1)),
    ];

    protected override Node Build()
    {
        var link = Args is [TreasureLink given]
            ? given
            : PlayerService.RelicService.Relics.GetLink(103, 1);
        return new ModalPanel(link.Text)
        {
            Hue = Name == nameof(ModalType.modal_relic_description_detail) ? Hues.Relics : Hues.Artifacts,
            HasCloseButton = true,
            Children =
            [
                new PanelLight(520),
                link is { ResourceType: ResourceType.skill, Ids: [var skill] } ? MakeSkillRow(skill) : MakeCards(link),
            ],
        };
    }

    private static Row MakeSkillRow(int id)
    {
        var description = new SkillDescriptionSection(id) { Grow = 1 };
        description.LoadData();
        return new Row { Gap = 28, Children = [new OwnedCard(PlayerService.SkillService.Skills, id, CardSize), description] };
    }

    private static Column MakeCards(TreasureLink link)
    {
        // Five to eight cards are split into two rows that differ by one card at most, so that none stands alone.
        var columns = link.Ids.Count is > Columns and <= 2 * Columns ? (link.Ids.Count + 1) / 2 : Columns;
        var cards = link.Ids.Select(id => MakeCard(PlayerService.GetOwnedItems(link.ResourceType)!, id));
        return new Column
        {
            Gap = 28,
            Children = [.. cards.Chunk(columns).Select(static line => new Row { Gap = 8, Anchor = Anchor.Top, Children = line })],
        };
    }

    private static Column MakeCard(OwnedItems items, int id) => new()
    {
        Width = CardSize + 14,
        Anchor = Anchor.Top,
        Gap = 14,
        Children =
        [
            new OwnedCard(items, id, CardSize) { Anchor = Anchor.Top },
            new Label(LocalizeService.GetLocalizeResourceName(items.ResourceType, id), TextStyle.Strong with { Size = 28 })
            {
                Align = TextAlign.Center,
                Wraps = true,
                MaxLines = 2,
                Color = items.IsOwned(id) ? null : Palette.Muted,
            },
        ],
    };
}
