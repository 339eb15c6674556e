using Ads;
using Ads.Message;
using Shop;
using Tracking;

[assembly: SheetView<SheetShopRemoveAds>(SheetType.sheet_shop_special_remove_ads)]

namespace Shop;

/// <summary>The packs with which rewards no longer need an ad.</summary>
public sealed class SheetShopRemoveAds : Sheet
{
    private readonly Label hint = new(TextStyle.Secondary with { Size = 32 })
    {
        Align = TextAlign.Center,
        Wraps = true,
        Margin = (0, 4, 0, 8),
    };
    private readonly ShopPackList<ShopSpecialRemoveAdPack> packs =
        new(ProductShowPositionType.shop_special, isHorizontal: false) { Grow = 1 };

    public override void WillEnter(object[] args)
    {
        ShowDays();
        packs.SetData(PlayerService.ShopService.GetOffers(PackType.remove_ad));
    }

    protected override void Created()
    {
        WorldMessenger.Sub<EarnRemoveAd>(ShowDays).AddTo(this);
        WorldMessenger.Sub<RemoveAdOver>(ShowDays).AddTo(this);
        WorldMessenger.Sub<NewDayMessage>(ShowDays).AddTo(this);
    }

    protected override Node Build() => new Column { Gap = 16, Children = [hint, packs] };

    private void ShowDays()
    {
        var days = TimeSpan.FromSeconds(Singleton.Of<AdsService>().GetRemoveAdRemainTime()).DaysLeft();
        hint.Text = days > 0 ? Text(LocalizeConstant.REMOVE_ADS_LEFT_X, days) : Text(LocalizeConstant.REMOVE_ADS_DES);
    }
}
