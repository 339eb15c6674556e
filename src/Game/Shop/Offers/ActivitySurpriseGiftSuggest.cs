using PackSuggest;
using Shop;

[assembly: ActivityView<ActivitySurpriseGiftSuggest>(ActivityType.activity_surprise_gift_suggest)]

namespace PackSuggest;

/// <summary>Shows the surprise gift while it is for sale.</summary>
public sealed class ActivitySurpriseGiftSuggest() : PackSuggestActivity(ActivityType.activity_surprise_gift_suggest)
{
    public override IReadOnlyList<Sample> Samples =>
    [
        new("plain") { Prepare = static () => PlayerService.ShopService.OnActiveSurpriseGiftPack() },
    ];

    protected override string Title => Text(LocalizeConstant.SURPRISE_GIFT_TITLE);

    protected override string Message => Text(
        LocalizeConstant.SURPRISE_GIFT_DES_X,
        (int)Math.Ceiling(TimeSpan.FromSeconds(PlayerService.ShopService.GetSurpriseGiftPackRemainTime()).TotalMinutes));

    public override void Initialize(object[] args) =>
        base.Initialize([PlayerService.ShopService.GetOffers(PackType.surprise_gift)]);

    // The player can click the button for this view before the shop service has begun the offer. It then begins here.
    protected override Node Build()
    {
        PlayerService.ShopService.CheckActiveSurpriseGift();
        return base.Build();
    }
}
