using Shop;
using Tracking;

namespace PackSuggest;

/// <summary>Shows packs that are for sale for a limited time. Closes when the last of them has ended.</summary>
public abstract class PackSuggestActivity(ActivityType key) : Activity
{
    private const float CardGap = 34;
    private const float MaxScale = 1.4f;

    /// <summary>The smallest width of the header, so that the close button does not cover the ribbon.</summary>
    private const float MinHeaderWidth = 890;

    private readonly List<ShopBundlePackElement> cards = [];

    /// <summary>Enlarges the content in wide windows, but only so far that all packs fit beside each other.</summary>
    private readonly ScalingBox content = new() { ContentHeight = Canvas.Height, MaxScale = MaxScale };
    private readonly Row dots = new() { Gap = 20, Height = 22, Anchor = Anchor.Top, Margin = (0, 1554, 0, 0) };

    /// <summary>The area above the packs, as wide as the visible ones, with the close button at its end.</summary>
    private readonly Box header = new() { Anchor = Anchor.FillTop };

    private readonly ScrollView scroll = new()
    {
        IsHorizontal = true,
        IsVertical = false,
        Anchor = Anchor.FillTop,
        Height = 1000,

        // The packs scroll from edge to edge of the window, however wide it is.
        Margin = (-2 * Canvas.Width, 534, -2 * Canvas.Width, 0),
    };

    /// <summary>The background behind the packs.</summary>
    protected virtual IReadOnlyList<Node> BackgroundNodes => [new RayBackground(Hue) { Order = -2 }];

    protected virtual string Hue => Hues.Season;

    protected abstract string Title { get; }

    protected abstract string Message { get; }

    public override void Initialize(object[] args)
    {
        header.Add(new CloseActionButtonUI(Close) { Anchor = Anchor.TopRight, Margin = (0, 0, 36, 0) });
        var row = new Row { Gap = CardGap, Align = Anchor.Top, Padding = (0, 20, 0, 0) };
        foreach (var pack in args is [IReadOnlyList<PlayerShop> packs] ? packs : [])
        {
            var element = row.Add(new ShopBundlePackElement { Disappeared = OnPackEndTime });
            cards.Add(element);
            element.InitData(pack);
            FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, ProductShowPositionType.pop_up_main, 0);
        }

        scroll.Content = row;
        scroll.Snapped = _ => ShowDots();
        Game.Canvas.RunOnResize(FitToWindow, Lifetime);
    }

    // Closes the view at once if the sale of the packs has ended before it could be shown.
    public override void DidEnter() => OnPackEndTime();

    protected override Node Build()
    {
        content.Add(new Box
        {
            Anchor = Anchor.FillWidth,
            Height = Canvas.Height,
            Children =
            [
                new Ribbon(Title) { Hue = Hue, Margin = (0, 350, 0, 0) },
                header,
                new Label(Message, TextStyle.Message with { Outline = 0.11f })
                {
                    Align = TextAlign.Center,
                    Wraps = true,
                    Anchor = Anchor.Top,
                    MaxWidth = 860,
                    Margin = (40, 424, 40, 0),
                },
                scroll, dots,
            ],
        });
        return new Box { Children = [new Backdrop(0) { Order = -4 }, .. BackgroundNodes, content] };
    }

    private void Close() => UIService.CloseActivityAsync(key, playAnimation: false).Forget();

    /// <summary>Centres the packs if all of them can be seen at once. Otherwise players page through them.</summary>
    private void FitToWindow()
    {
        var visibleCards = cards.Count(static card => card.Active);
        var cardsWidth = (visibleCards * (ShopBundlePackElement.CardWidth + CardGap)) + CardGap;
        var visibleWidth = Game.Canvas.VisibleArea.Width;
        scroll.Snaps = cardsWidth > visibleWidth;
        var scale = Math.Clamp(visibleWidth / Math.Max(cardsWidth, Canvas.Width), 1, MaxScale);
        content.ContentHeight = Canvas.Height / scale;
        var sideMargin = scroll.Snaps ? 0 : Math.Max((Math.Max(cardsWidth, MinHeaderWidth) - (Canvas.Width / scale)) / 2, 0);
        header.Margin = (-sideMargin, 316, -sideMargin, 0);
        if (scroll.Snaps)
        {
            scroll.SnapTo(Math.Max(scroll.CurrentIndex, 0), 0);
        }
        else
        {
            scroll.ScrollTo(Vector2.Zero, 0);
        }

        ShowDots();
    }

    private void OnPackEndTime()
    {
        if (cards.Exists(static card => card.Active))
        {
            FitToWindow();
        }
        else
        {
            Close();
        }
    }

    private void ShowDots()
    {
        dots.DestroyChildren();
        var visibleCards = cards.Count(static card => card.Active);
        for (var i = 0; i < visibleCards && scroll.Snaps; i++)
        {
            dots.Add(new Node { Size = 22, CornerRadius = 11, Fill = i == scroll.CurrentIndex ? Palette.Gold : Palette.Edge });
        }
    }
}
