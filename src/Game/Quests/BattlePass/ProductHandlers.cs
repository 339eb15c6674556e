namespace IAP;

public sealed partial class ProductHandlers
{
    public ProductHandler BattlePass { get; } = new(
        IAPProductType.battle_pass, static id => PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack(id))
    {
        IsForSale = static _ => PlayerService.BattlePassService.IsPremiumForSale,
    };
}
