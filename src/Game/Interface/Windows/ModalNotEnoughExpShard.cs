/*
 * Offers up to three kinds of ways to more hero shards: an ad, the tower and hero packs from the
 * shop. Build lays out the offers once from the state at that moment. A watched ad or a bought
 * hero pack calls the opener's action through SendMessage, while the way to the tower only closes
 * the window and leads there.
 */
using Direction;
using Shop;
using Shop.Message;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughExpShard>(ModalType.modal_not_enough_exp_shard)]

namespace UI;

/// <summary>Tells a player without hero shards where there are more. The opener hears when there may be some.</summary>
public sealed class ModalNotEnoughExpShard : Modal
{
    private static readonly SKColor Blue = new(0xB055ADF6);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("ads left"),
        new("sold out") { Prepare = static () => PlayerService.MoneyService.AddMoney(MoneyType.exp_shard, 1) },
    ];

    /// <summary>
    /// The subscription is tied to this window by AddTo, so that it does not outlive it.
    /// </summary>
    protected override void Created() => WorldMessenger.Sub<ShopBundlePurchaseSucceed>(bought =>
    {
        // The message names a pack only by its id, so the kind of pack is looked up in the shop's
        // list; packs of other kinds are ignored.
        if (PlayerService.ShopService.GetShopBundlePacks().Exists(pack =>
            pack.PackId == bought.PackId && pack.PackData!.PackType == PackType.hero))
        {
            // This does not close the window, unlike a watched ad, so a further hero pack calls
            // the opener again.
            SendMessage();
        }
    }).AddTo(this);

    protected override Node Build()
    {
        // An ad is offered only below one whole shard. With 1 shard the button reads as sold out
        // even if ads are left, which is how the second sample gets its look.
        var canWatch = PlayerService.MoneyService.GetMoney(MoneyType.exp_shard).GetValueInInteger() < 1 &&
            PlayerService.HeroService.Ads.CanWatch;
        var watch = Text(canWatch ? LocalizeConstant.WATCH : LocalizeConstant.SOLD_OUT);
        var watchAdBtn = new BaseButtonUI(ButtonLook.Green, watch)
        {
            Interactable = canWatch,
            Clicked = OnClickedWatchAd,
        };
        var redirectTowerBtn = new BaseButtonUI(ButtonLook.Blue, Text(LocalizeConstant.GO))
        {
            Clicked = () => OnClickedRedirectTowerBtn().Forget(),
        };
        var shards = LocalizeService.GetLocalizeResourceName(ResourceType.money, (int)MoneyType.exp_shard);
        // The tower row is left out while the player cannot go there, and there is one row for
        // each hero pack on offer.
        return new LackPanel(MoneyType.exp_shard, Blue, LocalizeConstant.OUT_OF_EXP_SHARD, LocalizeConstant.NEED_EXP_SHARD)
        {
            Children =
            [
                new OfferRow("icon_menu/ad", Text(LocalizeConstant.WATCH_AN_AD),
                    $"+{PlayerService.HeroService.GetExpShardReward()} {shards}", watchAdBtn),
                .. DirectionService.CanGoto(DirectionType.tower)
                    ? [new OfferRow("icon_expedition/tower", Text(LocalizeConstant.SEARCH_TOWER),
                        Text(LocalizeConstant.SEARCH_TOWER_EXP_SHARD), redirectTowerBtn)]
                    : Array.Empty<Node>(),
                .. PlayerService.ShopService.GetOffers(PackType.hero)
                    .Select(static pack => ShopPackBanner.Offer(pack, ProductShowPositionType.pop_up_hero_infor)),
            ],
        };
    }

    // Whoever opened it hears that there may be shards now.
    private void SendMessage() => (Args is [Action callback] ? callback : null)?.Invoke();

    private void OnClickedWatchAd() => PlayerService.HeroService.HandleOnWatchAd(isWatched =>
    {
        // An ad that was not watched to its reward leaves the window open, and the opener hears
        // nothing.
        if (isWatched)
        {
            SendMessage();
            UIService.CloseModal(this);
        }
    });

    private async Task OnClickedRedirectTowerBtn()
    {
        // The closing is awaited first, so the tower is not opened while this window is still
        // going away.
        await UIService.CloseModalAsync(this);
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.tower, -1);
    }
}
