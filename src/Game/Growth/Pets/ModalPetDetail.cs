using Owned;
using Pet;
using SkiaSharp;

[assembly: ModalView<ModalPetDetail>(ModalType.modal_pet_detail)]

namespace Pet;

/// <summary>The modal with the details of a pet.</summary>
public sealed class ModalPetDetail() : ModalSlottedDetail(PlayerService.PetService.Pets, MessageId.pet_selecting)
{
    private static readonly SKColor TypeColor = new(0xFF7C7FA8);

    protected override Node BuildPortrait() => new FigureView($"pets/pet_{Id}") { HasShadow = true, Margin = (20, 40, 20, 30) };

    protected override IEnumerable<Node> BuildLabels() => PlayerService.PetService.GetPetType(Id)
        .Where(static type => type != PetType.none)
        .Select(static type => new Pill(TextOf(LocalizeConstant.PET_TYPE_NAME, type), TypeColor));

    protected override IReadOnlyList<DetailSection> BuildSections() => [new PetStatsSection(Id)];
}
