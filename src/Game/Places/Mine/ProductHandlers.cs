using Miner;

namespace IAP;

public sealed partial class ProductHandlers
{
    // The bonuses of this pack are permanent, so that a second purchase is refused.
    public ProductHandler MineSpecialPack { get; } = new(IAPProductType.mine_special_pack, static id =>
        !Mine.IsPurchasesSpecialPack() && PlayerService.ShopService.OnPurchaseShopSpecialPack(id) && Mine.OnPurchaseSpecialPack());

    public ProductHandler MineMarket { get; } =
        new(IAPProductType.mine_market, static _ => Mine.OnPurchaseCrystalBundle());

    private static MinerService Mine => PlayerService.MinerService;
}
