using Shop.Message;

namespace Shop;

/// <summary>A bundle with its picture, all that is in it, and its price.</summary>
public sealed class ShopBundlePackElement : ShopPackElement
{
    private readonly Picture decorImage = new() { Height = 236 };
    private readonly ModuleShowItemRewards rewards = new() { CellSize = 148 };

    public ShopBundlePackElement()
    {
        PurchaseBtn.Width = 400;
        PurchaseBtn.Height = 104;
        PackNameTxt.Align = TextAlign.Center;
    }

    protected override ResultCode CanPurchase() => PlayerService.ShopService.CanPurchaseShopBundle(Pack.GameProductId);

    protected override void Created() => WorldMessenger.Sub<ShopBundlePurchaseSucceed>(OnShopPurchaseSuccess).AddTo(this);

    protected override Node Build() => new Box
    {
        Children =
        [
            new BannerCard { Holder = LoadSpriteService.LoadHolderRaritySprite(RarityEnum.epic), Anchor = Anchor.Fill },
            new Column
            {
                Padding = (30, 26, 30, 34),
                Gap = 16,
                Align = Anchor.Middle,
                Children = [PackNameTxt, decorImage, rewards, PurchaseBtn],
            },
        ],
    };

    protected override void LoadRewards()
    {
        decorImage.Key = LoadSpriteService.LoadShopBundleDecor(Pack.BackgroundPath);
        rewards.InitData(Pack.GetRewards(), isShowPreview: true);
    }

    // The next hero moves up; without one there is nothing to sell.
    private void OnShopPurchaseSuccess(ShopBundlePurchaseSucceed bought)
    {
        if (bought.PackId != Pack.Id)
        {
            return;
        }

        Active = Pack.PackType != PackType.hero || PlayerService.ShopService.CanShowHeroPack();
        if (Active)
        {
            ReloadData();
            LoadRewards();
        }
    }
}
