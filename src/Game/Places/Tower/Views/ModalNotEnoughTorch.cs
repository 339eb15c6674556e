using MiniGame;
using Shop;
using Shop.Message;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughTorch>(ModalType.modal_not_enough_torch)]

namespace MiniGame;

/// <summary>Tells a player without torches where there are more. The opener hears when there may be some.</summary>
public sealed class ModalNotEnoughTorch : LackModal
{
    private static readonly SKColor Fire = new(0xC0FFB03A);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("ad left")
        {
            Prepare = static () =>
            {
                _ = PlayerService.MiniGameService;
                PlayerService.MoneyService.SetMoney(MoneyType.mini_game_torch, BigNumber.Zero);
            },
        },
        new("sold out"),
    ];

    protected override void Created() => WorldMessenger.Sub<ShopLimitedPurchaseSuccess>(bought =>
    {
        if (FindPacks().Exists(pack => pack.PackId == bought.PackId))
        {
            Tell();
        }
    }).AddTo(this);

    protected override Node Build()
    {
        var tower = PlayerService.MiniGameService;
        var canWatch = !PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.mini_game_torch, 1) && tower.Ads.CanWatch;
        return new LackPanel(MoneyType.mini_game_torch, Fire, LocalizeConstant.OUT_OF_TORCH, LocalizeConstant.NEED_TORCH)
        {
            Hue = Hues.Tower,
            Children =
            [
                OfferAd(MoneyType.mini_game_torch, tower.GetTorchAdReward(), canWatch, tower.HandleOnWatchAds),
                .. FindPacks().Select(static pack => ShopPackBanner.Offer(pack, ProductShowPositionType.pop_up_tower)),
            ],
        };
    }

    private static List<PlayerShop> FindPacks() => PlayerService.ShopService.GetOffers(PackType.mini_game, ShopResetType.daily);
}
