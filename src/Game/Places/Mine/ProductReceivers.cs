using Miner;

namespace IAP;

public sealed partial class ProductReceivers
{
    // The bonuses of this pack are permanent, so that a second purchase is refused.
    public ProductReceiver MineSpecialPack { get; } = new(IAPProductType.mine_special_pack, static id =>
        !Mine.IsPurchasesSpecialPack() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && Mine.OnPurchaseSpecialPack());

    public ProductReceiver MineMarket { get; } =
        new(IAPProductType.mine_market, static _ => Mine.OnPurchaseCrystalBundle());

    private static MinerService Mine => PlayerService.MinerService;
}
