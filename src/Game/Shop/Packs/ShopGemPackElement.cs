namespace Shop;

/// <summary>The card of a gem pack: its picture, the number of gems and the price.</summary>
public sealed class ShopGemPackElement : ShopPackElement
{
    // The picture fills the room that the card has, but does not make it larger.
    private readonly Picture gems = new() { Floats = true, Anchor = Anchor.Fill, Margin = 14 };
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
        Children = [new Box { Grow = 1, Background = "ui/well", Children = [gems] }, gemValue, Buttons],
    };

    protected override void Created()
    {
        base.Created();
        Game.Canvas.RunOnResize(Fit, Lifetime);
    }

    protected override float GetRewardSize(int count) => 0;

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        gems.Key = LoadSpriteService.LoadGemPackIcon(Pack.Id);
        gemValue.Text = $"x{items[0].ResourceBigNumber.GetValueInInteger()}";
    }

    /// <summary>
    /// Three cards fit beside each other, or two larger ones if the sheet has room for a third line of cards.
    /// </summary>
    private void Fit() => Width = HasThirdLine ? 504 : 330;
}
