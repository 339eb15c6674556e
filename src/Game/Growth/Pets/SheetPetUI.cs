using ItemLinking;
using Owned;
using Pet;
using SkiaSharp;

[assembly: SheetView<SheetPetUI>(SheetType.sheet_pet)]

namespace Pet;

/// <summary>The sheet with all pets, below the equipped ones: the leader in the middle, the others around it.</summary>
public sealed class SheetPetUI : SheetOwnedItems
{
    private static readonly Vector2[] SlotCenters = [new(512, 156), new(158, 92), new(158, 254), new(866, 92), new(866, 254)];

    private readonly PetConnection[] connections;

    public SheetPetUI()
        : base(PlayerService.PetService.Pets, MessageId.pet_selecting)
    {
        Slots = [.. SlotCenters.Select(static (center, i) => MakeSlot(i + 1, center))];
        SecondPage = LinkingSetsUI.MakePage(ItemLinkingType.pet);
        connections = [.. SlotCenters.Skip(1).Select(static center => new PetConnection(center, SlotCenters[0]))];
    }

    protected override IReadOnlyList<Node> BuildHeader() =>
    [
        new Box
        {
            Height = 346,
            Background = "ui/well",
            Children =
            [
                .. connections,
                .. Slots,
                new Pill(Text(LocalizeConstant.LEADER), new SKColor(0xFFE08522))
                {
                    Anchor = Anchor.Bottom,
                    Margin = (0, 0, 0, 20),
                },
            ],
        },
    ];

    protected override void LoadSlots()
    {
        base.LoadSlots();
        var pets = PlayerService.PetService.Pets;
        for (var i = 0; i < connections.Length; i++)
        {
            connections[i].IsHighlighted = pets.GetIdInSlot(1) != OwnedConstant.NONE && pets.GetIdInSlot(i + 2) != OwnedConstant.NONE;
        }
    }

    private static OwnedSlotUI MakeSlot(int slot, Vector2 center)
    {
        var size = slot == 1 ? 212 : 140;
        ReadOnlySpan<Anchor> arrows = slot == 1 ? [Anchor.Left, Anchor.Right]
            : center.X < SlotCenters[0].X ? [Anchor.Left]
            : [Anchor.Right];
        return new OwnedSlotUI(PlayerService.PetService.Pets, slot, size, arrows)
        {
            Anchor = Anchor.TopLeft,
            Offset = center - new Vector2(size / 2f),
        };
    }
}
