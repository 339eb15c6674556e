using Miner;

namespace IAP;

public sealed partial class ProductReceivers
{
    // What it gives is for good: nobody needs that twice.
    public ProductReceiver MineSpecialPack { get; } = new(IAPProductType.mine_special_pack, static id =>
        !Mine.IsPurchasesSpecialPack() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && Mine.OnPurchaseSpecialPack());

    public ProductReceiver MineMarket { get; } =
        new(IAPProductType.mine_market, static _ => Mine.OnPurchaseCrystalBundle());

    private static MinerService Mine => PlayerService.MinerService;
}
