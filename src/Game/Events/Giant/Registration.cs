namespace PlayerData;

public sealed partial class ResourceKinds
{
    public IReadOnlyList<ResourceKind> GiantPerks { get; } =
    [
        Perk(ResourceType.ultimate_guardian_pack_item_1, LoadSpriteService.LoadCurrencyIcon(MoneyType.event_angry_giant_key)),
        Perk(ResourceType.ultimate_guardian_pack_item_2, "icon_menu/shop"),
        Perk(ResourceType.ultimate_guardian_pack_item_3, LoadSpriteService.LoadCurrencyIcon(MoneyType.candy)),
    ];
}
