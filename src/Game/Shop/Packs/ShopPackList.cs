using Tracking;

namespace Shop;

/// <summary>A list of packs that can be scrolled. It reports which of them come into view.</summary>
/// <typeparam name="T">The class of their cards.</typeparam>
public sealed class ShopPackList<T> : Scroll
    where T : ShopPackElement, new()
{
    private const float ScrollTime = 0.5f;
    private const float MinSideMargin = 40;

    // Seconds until the layout is done and the place of a pack is known.
    private const float Settled = 0.1f;

    private readonly ProductShowPositionType position;
    private readonly List<T> packs = [];
    private readonly Row row;

    /// <param name="position">The position to report.</param>
    /// <param name="isAcross">Whether the cards stand in one row that scrolls sideways, or else in lines.</param>
    public ShopPackList(ProductShowPositionType position, bool isAcross)
    {
        this.position = position;
        Across = isAcross;
        Down = !isAcross;
        Scrolled = CheckItemVisible;
        Content = row = isAcross
            ? new Row { Gap = 26, Align = Anchor.Middle, Padding = (28, 14, 28, 0) }
            : new Row { Wraps = true, Spread = true, Gap = 16, Align = Anchor.FillLeft, Padding = (0, 0, 0, 30) };
    }

    /// <summary>Shows these packs in place of those before.</summary>
    public void SetData(IReadOnlyList<PlayerShop> all)
    {
        for (var i = packs.Count; i < all.Count; i++)
        {
            packs.Add(row.Add(new T()));
        }

        for (var i = 0; i < packs.Count; i++)
        {
            packs[i].Active = i < all.Count;
            if (i < all.Count)
            {
                packs[i].PackCount = all.Count;
                packs[i].InitData(all[i]);
            }
        }

        After(Settled, CheckItemVisible, realTime: true);
    }

    /// <summary>Scrolls to the pack for which the page was opened, if there is one.</summary>
    /// <param name="args">The arguments of the page: the id of a pack, -1 or nothing.</param>
    public void ScrollToPack(object[] args) => After(
        Settled,
        () =>
        {
            if (args is [int packId] && packs.Find(pack => pack.Active && pack.PackId == packId) is { } found)
            {
                UtilityGame.ScrollToCenter(this, found, Across ? 0 : 1, ScrollTime);
            }
        },
        realTime: true);

    /// <summary>Forgets which packs are in view, so that they are reported again at the next visit.</summary>
    public void ForgetVisible() => packs.ForEach(pack => pack.CheckLogEventTracking(false, position));

    protected override void Created() => Game.Canvas.RunOnResize(Fit, Lifetime);

    // The edge of a narrow window cuts cards off. In a wide one the list ends before the edge, and has to fade out.
    private void Fit() => Fades = Across && Game.Canvas.Visible.Width > Canvas.Width + MinSideMargin;

    private void CheckItemVisible()
    {
        var (from, to) = (ToCanvas(default), ToCanvas(Extent));
        foreach (var pack in packs)
        {
            pack.CheckLogEventTracking(
                pack.Active && UtilityGame.IsItemVisibleInScroll(from.X, to.X, pack) && pack.Center.Y > from.Y && pack.Center.Y < to.Y,
                position);
        }
    }
}
