using Tracking;

namespace Shop;

/// <summary>A list of packs that can be scrolled. It reports which of them come into view.</summary>
/// <typeparam name="T">The class of their cards.</typeparam>
public sealed class ShopPackList<T> : ScrollView
    where T : ShopPackElement, new()
{
    private const float ScrollTime = 0.5f;
    private const float MinSideMargin = 40;

    // Seconds until the layout is done and the position of a card is known.
    private const float LayoutDelay = 0.1f;

    private readonly ProductShowPositionType position;
    private readonly List<T> cards = [];
    private readonly Row row;

    /// <param name="position">Where the list is in the shop, as reports name it.</param>
    /// <param name="isHorizontal">Whether the cards stand in one row that scrolls sideways, or else in lines.</param>
    public ShopPackList(ProductShowPositionType position, bool isHorizontal)
    {
        this.position = position;
        IsHorizontal = isHorizontal;
        IsVertical = !isHorizontal;
        Scrolled = CheckItemVisible;
        Content = row = isHorizontal
            ? new Row { Gap = 26, Align = Anchor.Middle, Padding = (28, 14, 28, 0) }
            : new Row { Wraps = true, SpreadsChildren = true, Gap = 16, Align = Anchor.FillLeft, Padding = (0, 0, 0, 30) };
    }

    /// <summary>Replaces the packs in the list.</summary>
    public void SetData(IReadOnlyList<PlayerShop> packs)
    {
        for (var i = cards.Count; i < packs.Count; i++)
        {
            cards.Add(row.Add(new T()));
        }

        for (var i = 0; i < cards.Count; i++)
        {
            cards[i].Active = i < packs.Count;
            if (i < packs.Count)
            {
                cards[i].PackCount = packs.Count;
                cards[i].InitData(packs[i]);
            }
        }

        After(LayoutDelay, CheckItemVisible, realTime: true);
    }

    /// <summary>Scrolls to the pack for which the sheet was opened, if there is one.</summary>
    /// <param name="args">The arguments of the sheet: the id of a pack, -1 or nothing.</param>
    public void ScrollToPack(object[] args) => After(
        LayoutDelay,
        () =>
        {
            if (args is [int packId] && cards.Find(card => card.Active && card.PackId == packId) is { } found)
            {
                UtilityGame.ScrollToCenter(this, found, IsHorizontal ? 0 : 1, ScrollTime);
            }
        },
        realTime: true);

    /// <summary>Forgets which packs are in view, so that they are reported again at the next visit.</summary>
    public void ResetSeenPacks() => cards.ForEach(card => card.CheckLogEventTracking(false, position));

    protected override void Created() => Game.Canvas.RunOnResize(UpdateFades, Lifetime);

    // A narrow window cuts cards off at its edge. In a wide window, the list ends before the edge, and has to fade out.
    private void UpdateFades() => FadesEdges = IsHorizontal && Game.Canvas.VisibleArea.Width > Canvas.Width + MinSideMargin;

    private void CheckItemVisible()
    {
        var (topLeft, bottomRight) = (ToCanvas(default), ToCanvas(Extent));
        foreach (var card in cards)
        {
            card.CheckLogEventTracking(
                card.Active && UtilityGame.IsItemVisibleInScroll(topLeft.X, bottomRight.X, card) &&
                card.Center.Y > topLeft.Y && card.Center.Y < bottomRight.Y,
                position);
        }
    }
}
