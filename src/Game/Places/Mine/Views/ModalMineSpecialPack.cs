using Miner;
using Miner.Message;
using Shop;
using Tracking;

[assembly: ModalView<ModalMineSpecialPack>(ModalType.modal_mine_special_pack)]

namespace Miner;

/// <summary>Offers more crystal: a pack that can be bought again after a while, and the mine's special pack.</summary>
public sealed class ModalMineSpecialPack : Modal
{
    private readonly ShopPackBanner limitedPack = new() { Active = false };
    private readonly ShopPackBanner shopSpecialMinePack = new(isStacked: true) { Active = false };

    public override IReadOnlyList<Sample> Samples =>
    [
        new("both"),
        new("pack bought") { Prepare = static () => PlayerService.MinerService.OnPurchaseSpecialPack() },
    ];

    /// <summary>
    /// Shows the result of an action in the mine, or offers crystal if the player had too little. Returns whether the
    /// action succeeded.
    /// </summary>
    public static bool ShowResult(ResultCode result)
    {
        if (result.LogicCode != LogicCode.NOT_ENOUGH_RESOURCES)
        {
            return UIService.ShowResult(result);
        }

        UIService.OpenModalAsync(ModalType.modal_mine_special_pack).Forget();
        return false;
    }

    public override void Initialize(object[] args)
    {
        WorldMessenger.Sub<MinePurchaseSpecialPackMessage>(() => shopSpecialMinePack.Active = false).AddTo(this);
        var offers = PlayerService.ShopService.GetOffers(PackType.mine);
        ShowPack(limitedPack, offers.Where(static pack => pack.PackData!.ResetType != ShopResetType.none)
            .OrderByDescending(static pack => pack.IsCanPurchaseByLimit).FirstOrDefault());
        ShowPack(shopSpecialMinePack, offers.Find(static pack => pack.PackData!.ResetType == ShopResetType.none));
    }

    protected override Node Build() => new ModalPanel(Text(LocalizeConstant.MORE_CRYSTAL))
    {
        HasCloseButton = true,
        Children =
        [
            new Picture("mine/crystal_pile_3") { Width = 340, Height = 283, Anchor = Anchor.Middle },
            limitedPack,
            shopSpecialMinePack,
        ],
    };

    private static void ShowPack(ShopPackBanner banner, PlayerShop? pack)
    {
        if (pack is not null)
        {
            banner.InitData(pack);
            FirebaseProductShowTracker.LogProductShow(pack.PackData!.GameProductId, ProductShowPositionType.pop_up_mine, 0);
        }
    }
}
