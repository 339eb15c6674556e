namespace Shop;

/// <summary>
/// The card of a daily or weekly pack, which is still shown when it is sold out. All cards together fill the sheet.
/// </summary>
public sealed class ShopLimitedPackElement : ShopPackElement, ISampled
{
    public ShopLimitedPackElement()
    {
        Background = "ui/row";
        PackNameTxt.Style = TextStyle.Strong;
        (ValueBadge.Anchor, ValueBadge.Floats, ValueBadge.Offset, ValueBadge.Scale) =
            (Anchor.TopRight, true, new Vector2(20, -28), new Vector2(0.74f));
    }

    private bool IsWeekly => Pack.ResetType == ShopResetType.weekly;

    /// <summary>The number of cards in a line: as few as fit without scrolling.</summary>
    private int CardsPerLine => Math.Min((int)MathF.Ceiling(PackCount / (HasThirdLine ? 3f : 2f)), IsWeekly ? 2 : 3);

    public static Node MakeSample()
    {
        var shop = PlayerService.ShopService;
        shop.GetPack("weekly_keys")!.NumberBought++;
        var cards = new Row { Wraps = true, Gap = 16 };
        foreach (var pack in shop.GetShopLimitedPacks())
        {
            cards.Add(new ShopLimitedPackElement()).InitData(pack);
        }

        return cards;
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
                    new Box { Grow = 1, Background = "ui/well", Padding = 8, Align = Anchor.Middle, Children = [Rewards, SoldMark] },
                    Buttons,
                ],
            },
            ValueBadge,
        ],
    };

    protected override void Created()
    {
        base.Created();
        Game.Canvas.RunOnResize(ReloadData, Lifetime);
    }

    // Narrow cards have less room for one or two rewards, and show more of them in two lines.
    protected override float GetRewardSize(int count) => (IsWeekly, CardsPerLine) switch
    {
        (true, 1) => FitRewardSize(count, 900, 190),
        (true, _) => FitRewardSize(count, 430, 124),
        (_, < 3) => count < 3 ? 190 : 98,
        _ => count switch { 1 => 158, 2 => 124, _ => 98 },
    };

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        FitCard(items.Count);
        base.LoadRewards(items);
        PackNameTxt.Text += $" ({GetBoughtText()})";
        PackNameTxt.Alpha = Rewards.Alpha;
    }

    // Weekly packs have wide cards, with the name on the left and a badge with the value on the right.
    private void FitCard(int rewardCount)
    {
        Width = CardsPerLine switch { 1 => 1024, 2 => 504, _ => 330 };
        MinHeight = IsWeekly ? 342 : 440;
        MaxHeight = CardsPerLine < 3 ? 750 : 572;
        ValueBadge.Active &= IsWeekly;
        PackNameTxt.Align = IsWeekly ? TextAlign.Left : TextAlign.Center;
        PackNameTxt.Margin = IsWeekly ? (14, 0, 84, 0) : default;
        Rewards.MaxWidth = !IsWeekly && rewardCount > 2 ? 250 : float.PositiveInfinity;
    }
}
