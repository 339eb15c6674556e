namespace Shop;

/// <summary>A small card, for the packs that come back each day or week. One that is sold out says so.</summary>
public sealed class ShopLimitedPackElement : ShopPackElement, ISampled
{
    private readonly Picture tick = new("icon_menu/check") { Size = 88, Anchor = Anchor.Middle };

    public ShopLimitedPackElement()
    {
        Width = 320;
        Height = 440;
        Background = "ui/row";
        PackNameTxt.Style = TextStyle.Strong;
    }

    public static Node MakeSample()
    {
        var shop = PlayerService.ShopService;
        shop.OnPurchaseShopLimitedPack("weekly_keys");
        var all = new Row { Wraps = true, Gap = 16 };
        foreach (var pack in shop.GetShopLimitedPacks())
        {
            all.Add(new ShopLimitedPackElement()).InitData(pack);
        }

        return all;
    }

    protected override Node Build() => new Column
    {
        Padding = (14, 12, 14, 20),
        Gap = 12,
        Children =
        [
            PackNameTxt,
            new Box { Grow = 1, Background = "ui/well", Padding = 8, Align = Anchor.Middle, Children = [Rewards, tick] },
            Buttons,
        ],
    };

    // Two beside each other, in one line or two.
    protected override float GetRewardSize(int count) => count > 2 ? 98 : 124;

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        base.LoadRewards(items);
        PackNameTxt.Text += $" ({GetBoughtText()})";
        tick.Active = !CanBuyMore;
        Rewards.Alpha = PackNameTxt.Alpha = CanBuyMore ? 1 : 0.4f;
    }
}
