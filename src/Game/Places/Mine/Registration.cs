namespace PlayerData;

public sealed partial class ResourceKinds
{
    public IReadOnlyList<ResourceKind> MinePerks { get; } =
    [
        Perk(ResourceType.mine_pack_refresh, "mine/market_stall"),
        Perk(ResourceType.mine_pack_increase_crystal, LoadSpriteService.LoadCurrencyIcon(MoneyType.crystal)),
        Perk(ResourceType.mine_pack_increase_hero_recruiting, "icon_menu/hero"),
        Perk(ResourceType.mine_pack_increase_time_claim, "mine/cart"),
    ];
}
