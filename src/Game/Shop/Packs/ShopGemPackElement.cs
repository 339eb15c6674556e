namespace Shop;

/// <summary>The card of a gem pack: its picture, the number of gems and the price.</summary>
public sealed class ShopGemPackElement : ShopPackElement
{
    // The picture fills the room that the card has, but does not make it larger.
    private readonly Picture gemPicture = new() { Floats = true, Anchor = Anchor.Fill, Margin = 14 };
    private readonly Label gemValue = new(TextStyle.Title) { Align = TextAlign.Center };

    public ShopGemPackElement()
    {
        MinHeight = 460;
        MaxHeight = 640;
        Background = "ui/row";
    }

    protected override Node Build() => new Column
    {
        Padding = (14, 14, 14, 20),
        Gap = 10,
        Children = [new Box { Grow = 1, Background = "ui/well", Children = [gemPicture] }, gemValue, Buttons],
    };

    protected override void Created()
    {
        base.Created();
        Game.Canvas.RunOnResize(FitWidth, Lifetime);
    }

    protected override float GetRewardSize(int count) => 0;

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        gemPicture.Key = LoadSpriteService.LoadGemPackIcon(Pack.Id);
        gemValue.Text = $"x{items[0].ResourceBigNumber.GetValueInInteger()}";
    }

    // A high sheet shows three lines of two large cards, a lower one two lines of three small cards.
    private void FitWidth() => Width = HasThirdLine ? 504 : 330;
}
