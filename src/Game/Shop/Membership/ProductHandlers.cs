namespace IAP;

public sealed partial class ProductHandlers
{
    public ProductHandler Membership { get; } =
        new(IAPProductType.membership, static _ => PlayerService.MembershipService.OnPurchaseMembershipPack());
}
