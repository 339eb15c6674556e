namespace IAP;

public sealed partial class ProductReceivers
{
    public ProductReceiver BattlePass { get; } = new(
        IAPProductType.battle_pass, static id => PlayerService.BattlePassService.OnPurchaseBattlePassPremiumPack(id))
    {
        IsForSale = static _ => PlayerService.BattlePassService.IsPremiumForSale,
    };
}
