using Shop;

[assembly: SheetView<SheetShopRemoveAds>(SheetType.sheet_shop_special_remove_ads)]

namespace Shop;

/// <summary>Sells rewards without watching.</summary>
public sealed class SheetShopRemoveAds : Sheet
{
    protected override Node Build()
    {
        var content = new Column { Gap = 16 };
        content.Add(new Label(Text(LocalizeConstant.REMOVE_ADS_DES), TextStyle.Soft with { Size = 32 })
        {
            Align = TextAlign.Center,
            Wraps = true,
            Margin = (0, 4, 0, 8),
        });
        foreach (var pack in PlayerService.ShopService.GetOffers(PackType.remove_ad))
        {
            content.Add(new ShopSpecialRemoveAdPack()).InitData(pack);
        }

        return new Scroll { Content = content };
    }
}
