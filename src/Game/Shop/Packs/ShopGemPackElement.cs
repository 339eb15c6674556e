using System.Globalization;

namespace Shop;

/// <summary>Gems for money: the heap, how many they are, and the price.</summary>
public sealed class ShopGemPackElement : ShopPackElement
{
    private readonly Picture gems = new() { Size = 216, Anchor = Anchor.Middle };
    private readonly Label gemValue = new(TextStyle.Title) { Align = TextAlign.Center };

    public ShopGemPackElement()
    {
        Width = 330;
        Height = 460;
        Background = "ui/row";
    }

    protected override Node Build() => new Column
    {
        Padding = (14, 14, 14, 20),
        Gap = 10,
        Children = [new Box { Grow = 1, Background = "ui/well", Children = [gems] }, gemValue, Buttons],
    };

    protected override float GetRewardSize(int count) => 0;

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        gems.Key = LoadSpriteService.LoadGemPackIcon(Pack.Id);
        gemValue.Text = items[0].ResourceBigNumber.GetValueInInteger().ToString("N0", CultureInfo.CurrentCulture);
    }
}
