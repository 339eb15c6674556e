namespace IAP;

public sealed partial class ProductReceivers
{
    public ProductReceiver Membership { get; } =
        new(IAPProductType.membership, static _ => PlayerService.MembershipService.OnPurchaseMembershipPack());
}
