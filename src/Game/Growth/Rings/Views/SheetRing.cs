/*
 * Shows the player's rings as a grid of cards with their number against the maximum, or a hint
 * with a button to the ring dungeon if there are none. ShowData does all the refreshing: when the
 * sheet is entered or enabled, and on the messages about dismantling, equipping and enhancing.
 * Selecting a card opens ModalRingDetailUI, and these messages bring the changes made there back
 * to the grid.
 */
using Direction;
using PubSub.Scope;
using Ring;
using Ring.Message;
using Tutorial.Message;

[assembly: SheetView<SheetRing>(SheetType.sheet_ring)]

namespace Ring;

/// <summary>The sheet with all rings of the player.</summary>
public sealed class SheetRing : Sheet
{
    private const int Columns = 5;

    private readonly Grid ringItemParent = new() { Columns = Columns, RowGap = 22, Padding = (14, 24, 14, 30) };
    /// <summary>
    /// One card for each index in the list of rings. It only grows: surplus cards are switched off
    /// and used again later.
    /// </summary>
    private readonly List<RingItemElement> elements = [];
    private readonly ProcessUI ringNumberTxt = new(46, BarStyle.Blue) { Grow = 1 };
    private readonly ScrollView scrollView;
    private readonly Column emptyObject;

    public SheetRing()
    {
        scrollView = new ScrollView { FadesEdges = true, Grow = 1, Margin = (-14, 0), Content = ringItemParent };
        emptyObject = new Column
        {
            Grow = 1,
            Gap = 24,
            Padding = (60, 0),
            Align = Anchor.FillWidth,
            Children =
            [
                new Picture(LoadSpriteService.LoadRingIcon((int)RingConstant.EQUIP_NONE)) { Size = 150, Anchor = Anchor.Top },
                new Label(Text(LocalizeConstant.RINGS_EMPTY), TextStyle.Message) { Align = TextAlign.Center, Wraps = true },
                new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.GO))
                {
                    Width = 300,
                    Height = 96,
                    Anchor = Anchor.Top,
                    Clicked = static () => Singleton.Of<DirectionService>()
                        .GotoFeature(DirectionType.dungeon, (int)SheetType.sheet_dungeon_ring),
                },
            ],
        };
    }

    public override IReadOnlyList<Sample> Samples =>
    [
        new("none"),
        new("some") { Prepare = static () => ForgeRings(12) },
        new("full") { Prepare = static () => ForgeRings(RingConstant.RING_NUMBER_MAX) },
    ];

    private static RingService Rings => PlayerService.RingService;

    public override void WillEnter(object[] args) => ShowData();

    public override void DidEnter(object[] args) =>
        WorldMessenger.Pub<TutorialScope, SheetChildEquipmentOpened>(new SheetChildEquipmentOpened(SheetType.sheet_ring));

    protected override Node Build() => new Column
    {
        Children =
        [
            scrollView,
            emptyObject,
            new SheetActionBar
            {
                Children =
                [
                    new Picture(LoadSpriteService.LoadIconType(PathService.GetRingIconType(getIconDefault: false))) { Size = 80 },
                    new Label(Text(LocalizeConstant.RINGS_OWNED), TextStyle.Heading) { Grow = 1 },
                    ringNumberTxt,
                ],
            },
        ],
    };

    protected override void Created()
    {
        WorldMessenger.Sub<RingDismantle>(ShowData).AddTo(this);
        WorldMessenger.Sub<RingEquippedMessage>(ShowData).AddTo(this);
        WorldMessenger.Sub<RingEnhanceMessage>(ShowData).AddTo(this);
    }

    // Also called after a run through the ring dungeon, which covers this sheet and may bring a new ring.
    protected override void Enabled() => ShowData();

    /// <summary>
    /// Forges varied rings for the samples and equips the first, so at least one ring must exist by
    /// the end.
    /// </summary>
    private static void ForgeRings(int count)
    {
        for (var i = 0; i < count; i++)
        {
            // The multipliers spread the values: rarities run 0, 5, 3, 1, 6, 4, 2 and repeat,
            // levels start 3, 10, 17, 9 and stay within 3 to 17.
            var ring = Rings.CheatForge((RarityEnum)(i * 5 % 7), 3 + (i * 7 % 15));
            // Gives 0 to 6 stars; negative results become 0, so the first rings get 0, 0, 2, 5 and
            // 0.
            ring.Star = Math.Max(0, (i * 3 % 11) - 4);
            // The second ring stays unseen, so that the sample includes a card with the
            // notification mark.
            if (i != 1)
            {
                Rings.SeeRing(ring.Id);
            }
        }

        Rings.EquipRing(Rings.GetAllRings()[0].Id);
    }

    private void ShowData()
    {
        var rings = Rings.GetAllRings();
        while (elements.Count < rings.Count)
        {
            elements.Add(ringItemParent.Add(new RingItemElement()));
        }

        foreach (var (i, element) in elements.Index())
        {
            // With 12 cards and 11 rings left, the twelfth is switched off and keeps its old
            // content unseen.
            element.Active = i < rings.Count;
            if (element.Active)
            {
                var ring = rings[i];
                element.LoadData(ring);
                element.IsTicked = Rings.IsEquipping(ring.Id);
                element.SetNoti(!Rings.IsRingIdSeen(ring.Id));
                // Assigned again on each refresh, since a card can stand for another ring after
                // the list has changed.
                element.Clicked = () => OnSelectRing(element, ring.Id);
            }
        }

        scrollView.Active = rings.Count > 0;
        emptyObject.Active = rings.Count == 0;
        ringNumberTxt.SetData(rings.Count, RingConstant.RING_NUMBER_MAX);
    }

    private static void OnSelectRing(RingItemElement element, long ringId)
    {
        ModalRingDetailUI.Open(ringId);
        Rings.SeeRing(ringId);
        // Clears the mark on this card directly, because none of the messages that refresh the
        // sheet is about a ring being seen.
        element.SetNoti(false);
    }
}
