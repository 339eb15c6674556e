namespace Shop;

/// <summary>A small card, for the packs that come back each day or, a little wider, each week. One that is sold out says so.</summary>
public sealed class ShopLimitedPackElement : ShopPackElement, ISampled
{
    private readonly Picture tick = new("icon_menu/check") { Size = 88, Anchor = Anchor.Middle };

    public ShopLimitedPackElement()
    {
        Background = "ui/row";
        PackNameTxt.Style = TextStyle.Strong;
        (Value.Anchor, Value.Floats, Value.Offset, Value.Scale) = (Anchor.TopRight, true, new Vector2(20, -28), new Vector2(0.74f));
    }

    private bool IsWide => Pack.ResetType == ShopResetType.weekly;

    public static Node MakeSample()
    {
        var shop = PlayerService.ShopService;
        shop.GetPack("weekly_keys")!.NumberBought++;
        var all = new Row { Wraps = true, Gap = 16 };
        foreach (var pack in shop.GetShopLimitedPacks())
        {
            all.Add(new ShopLimitedPackElement()).InitData(pack);
        }

        return all;
    }

    protected override Node Build() => new Box
    {
        Children =
        [
            new Column
            {
                Padding = (14, 12, 14, 20),
                Gap = 12,
                Children =
                [
                    PackNameTxt,
                    new Box { Grow = 1, Background = "ui/well", Padding = 8, Align = Anchor.Middle, Children = [Rewards, tick] },
                    Buttons,
                ],
            },
            Value,
        ],
    };

    // One alone is large; more stand two beside each other, or all in one line.
    protected override float GetRewardSize(int count) =>
        IsWide ? FitRewards(count, 430, 124) : count switch { 1 => 158, 2 => 124, _ => 98 };

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        Width = IsWide ? 504 : 330;
        MinHeight = IsWide ? 356 : 440;
        MaxHeight = MinHeight * 1.3f;
        Value.Active &= IsWide;
        PackNameTxt.Align = IsWide ? TextAlign.Left : TextAlign.Center;
        PackNameTxt.Margin = IsWide ? (14, 0, 84, 0) : default;
        base.LoadRewards(items);
        PackNameTxt.Text += $" ({GetBoughtText()})";
        tick.Active = !CanBuyMore;
        Rewards.Alpha = PackNameTxt.Alpha = CanBuyMore ? 1 : 0.4f;
    }
}
