namespace Shop;

/// <summary>Days without ads, or all of them.</summary>
public sealed class ShopSpecialRemoveAdPack : ShopPackElement
{
    private readonly Row gifts = new() { Gap = 14 };

    public ShopSpecialRemoveAdPack()
    {
        Width = 1024;
        Height = 276;
        Padding = (22, 20, 26, 24);
        Buttons.Width = 262;
        Buttons.Height = 98;
        PackNameTxt.Align = TextAlign.Left;
        Decor.Size = 212;
        Decor.Anchor = Anchor.Middle;
    }

    protected override float GetRewardSize(int count) => 0;

    protected override Node Build() => new Row
    {
        Gap = 30,
        Children =
        [
            new Box { Size = 232, Background = "ui/well", Children = [Decor] },
            new Column
            {
                Grow = 1,
                Gap = 34,
                Children = [PackNameTxt, new Row { Children = [gifts, new Spacer(), Buttons] }],
            },
        ],
    };

    protected override void LoadRewards(IReadOnlyList<ResourceItem> items)
    {
        var days = items.First(static reward => reward.ResourceType == ResourceType.remove_ads)
            .ResourceBigNumber.GetValueInInteger();
        var isForEver = days < 0;
        PackNameTxt.Text = isForEver
            ? Text(LocalizeConstant.REMOVE_ALL_ADS)
            : $"{days} {Text(LocalizeConstant.DAYS)}";
        PackNameTxt.Color = isForEver ? Palette.Gold : null;
        PurchaseBtn.Look = isForEver ? ButtonLook.Green : ButtonLook.Blue;
        Background = isForEver ? "ui/row_highlight" : "ui/row";
        gifts.DestroyChildren();
        foreach (var reward in items.Where(static reward => reward.ResourceType != ResourceType.remove_ads))
        {
            var item = new InlineReward(62);
            item.InitData(reward);
            gifts.Add(new Box { Background = "ui/well", Padding = (14, 12, 24, 12), Children = [item] });
        }
    }
}
