/*
 * Offers ways to get torches when there are none: first an ad, then one banner for each daily mini
 * game pack that the shop returns. The mini game service supplies the ad's reward, its remaining
 * views and the callback that handles a watched ad, while NotEnoughModal and NotEnoughPanel
 * provide the frame.
 */
using MiniGame;
using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughTorch>(ModalType.modal_not_enough_torch)]

namespace MiniGame;

/// <summary>Offers more torches to a player who has none left.</summary>
public sealed class ModalNotEnoughTorch : NotEnoughModal
{
    /// <summary>
    /// The first byte is the opacity: 0xC0 is 192 of 255, so the glow is about three quarters
    /// opaque.
    /// </summary>
    private static readonly SKColor GlowColor = new(0xC0FFB03A);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("ad left")
        {
            Prepare = static () =>
            {
                // The value is dropped. Fetching the service first means that nothing its first
                // use does to the torches can come after the zero set below.
                _ = PlayerService.MiniGameService;
                PlayerService.MoneyService.SetMoney(MoneyType.mini_game_torch, BigNumber.Zero);
            },
        },
        new("sold out")
        {
            Prepare = static () =>
            {
                // Counts ads as watched until none is left, whatever the limit is.
                while (PlayerService.MiniGameService.Ads.CanWatch)
                {
                    PlayerService.MiniGameService.Ads.CountWatchedAd();
                }
            },
        },
    ];

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [MoneyType.mini_game_torch];

    protected override Node Build()
    {
        var miniGame = PlayerService.MiniGameService;
        return new NotEnoughPanel(MoneyType.mini_game_torch, GlowColor, LocalizeConstant.OUT_OF_TORCH, LocalizeConstant.NEED_TORCH)
        {
            Hue = Hues.MiniGame,
            Children =
            [
                MakeAdOffer(MoneyType.mini_game_torch, miniGame.GetTorchAdReward(), miniGame.Ads, miniGame.HandleOnWatchAds),
                .. PlayerService.ShopService.GetOffers(PackType.mini_game, ShopResetType.daily)
                    .Select(static pack => ShopPackBanner.MakeOffer(pack, ProductShowPositionType.pop_up_tower)),
            ],
        };
    }
}
