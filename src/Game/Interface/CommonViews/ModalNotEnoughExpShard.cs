using Direction;
using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughExpShard>(ModalType.modal_not_enough_exp_shard)]

namespace UI;

/// <summary>Opens when exp shards have run out, and shows where to get more.</summary>
public sealed class ModalNotEnoughExpShard : NotEnoughModal
{
    private static readonly SKColor LightColor = new(0xB055ADF6);

    public override IReadOnlyList<Sample> Samples =>
    [
        new("ads left"),
        new("sold out")
        {
            Prepare = static () =>
            {
                while (PlayerService.HeroService.Ads.CanWatch)
                {
                    PlayerService.HeroService.Ads.CountWatchedAd();
                }
            },
        },
    ];

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [MoneyType.exp_shard];

    protected override Node Build()
    {
        var redirectTowerBtn = new BaseButtonUI(ButtonStyle.Blue, Text(LocalizeConstant.GO))
        {
            Clicked = () => OnClickedRedirectTowerBtn().Forget(),
        };
        return new NotEnoughPanel(MoneyType.exp_shard, LightColor, LocalizeConstant.OUT_OF_EXP_SHARD, LocalizeConstant.NEED_EXP_SHARD)
        {
            Children =
            [
                MakeAdOffer(
                    MoneyType.exp_shard, PlayerService.HeroService.GetExpShardReward(), PlayerService.HeroService.Ads,
                    PlayerService.HeroService.HandleOnWatchAd),
                .. DirectionService.CanGoto(DirectionType.tower)
                    ? [new OfferRow("icon_expedition/tower", Text(LocalizeConstant.SEARCH_TOWER),
                        Text(LocalizeConstant.SEARCH_TOWER_EXP_SHARD), redirectTowerBtn)]
                    : Array.Empty<Node>(),
                .. PlayerService.ShopService.GetOffers(PackType.hero)
                    .Select(static pack => ShopPackBanner.MakeOffer(pack, ProductShowPositionType.pop_up_hero_infor)),
            ],
        };
    }

    private async Task OnClickedRedirectTowerBtn()
    {
        await UIService.CloseModalAsync(this);
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.tower, -1);
    }
}
