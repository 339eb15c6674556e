namespace FirstPurchase;

/// <summary>The base class of views that offer a hero, and say what the player has to do for it.</summary>
public abstract class HeroOfferActivity(ActivityType key) : Activity
{
    private readonly HeroBanner hero = new() { Height = 620, FigureBottomMargin = 52 };
    private ModalPanel? container;

    protected abstract int HeroId { get; }

    protected abstract string Title { get; }

    protected abstract string Hue { get; }

    protected string HeroName => TextOf(LocalizeConstant.HERO_NAME_X, HeroId);

    public override void WillEnter()
    {
        container!.Scale = new Vector2(0.5f);
        container.Animate().ScaleTo(1, 0.25f, Ease.Back);
    }

    protected override Node Build()
    {
        hero.ShowHeroBanner(HeroId);
        container = new ModalPanel(Title)
        {
            Hue = Hue,
            Anchor = Anchor.Middle,
            Padding = (ModalPanel.SidePadding, 84, ModalPanel.SidePadding, 44),
            Gap = 22,
            Children = [hero, new Label(HeroName, TextStyle.Title with { Size = 60 }) { Align = TextAlign.Center }, .. MakeContent()],
            CloseAction = Close,
        };
        return new Box { Children = [new Backdrop { Clicked = Close, IgnoresFirstClicks = true }, container] };
    }

    /// <summary>Returns what is shown below the hero's name.</summary>
    protected abstract IReadOnlyList<Node> MakeContent();

    protected static Label MakeMessage(string text) => new(text, TextStyle.Message with { Color = Palette.Secondary })
    {
        Align = TextAlign.Center,
        Wraps = true,
        Margin = (30, 0),
    };

    /// <summary>Returns an area for buttons of which only one is visible at a time.</summary>
    protected static Box MakeButtonArea(params IReadOnlyList<Node> buttons) => new()
    {
        Margin = (0, 12, 0, 0),
        Align = Anchor.Middle,
        Children = buttons,
    };

    protected void Cheer() => hero.Cheer();

    protected void Close() => UIService.CloseActivityAsync(key).Forget();
}
