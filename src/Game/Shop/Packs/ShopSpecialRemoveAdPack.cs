using Shop.Message;

namespace Shop;

/// <summary>Days without ads, or all of them.</summary>
public sealed class ShopSpecialRemoveAdPack : ShopPackElement
{
    private readonly Row rewards = new() { Gap = 14 };

    public ShopSpecialRemoveAdPack()
    {
        Height = 276;
        Padding = (22, 20, 26, 24);
        PurchaseBtn.Width = 262;
        PurchaseBtn.Height = 98;
    }

    protected override ResultCode CanPurchase() => PlayerService.ShopService.CanPurchaseShopSpecialPack(Pack.GameProductId);

    protected override void Created() => WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(ReloadData).AddTo(this);

    protected override Node Build() => new Row
    {
        Gap = 30,
        Children =
        [
            new Box
            {
                Size = 232,
                Background = "ui/well",
                Children = [new Picture("shop/decor_remove_ad") { Size = 212, Anchor = Anchor.Middle }],
            },
            new Column
            {
                Grow = 1,
                Gap = 34,
                Children =
                [
                    PackNameTxt,
                    new Row { Children = [rewards, new Spacer(), PurchaseBtn] },
                ],
            },
        ],
    };

    protected override void LoadPackName()
    {
        var days = Pack.Rewards.First(static reward => reward.ResourceType == ResourceType.remove_ads)
            .ResourceBigNumber.GetValueInInteger();
        var isForEver = days < 0;
        PackNameTxt.Text = isForEver
            ? LocalizeService.GetLocalizedString(LocalizeConstant.REMOVE_ALL_ADS)
            : $"{days} {LocalizeService.GetLocalizedString(LocalizeConstant.DAYS)}";
        PackNameTxt.Color = isForEver ? Palette.Gold : null;
        PurchaseBtn.Look = isForEver ? ButtonLook.Green : ButtonLook.Blue;
        Background = isForEver ? "ui/row_highlight" : "ui/row";
    }

    protected override void LoadRewards()
    {
        foreach (var reward in Pack.GetRewards().Where(static reward => reward.ResourceType != ResourceType.remove_ads))
        {
            var item = new InlineReward(62);
            item.InitData(reward);
            rewards.Add(new Box { Background = "ui/well", Padding = (14, 12, 24, 12), Children = [item] });
        }
    }
}
