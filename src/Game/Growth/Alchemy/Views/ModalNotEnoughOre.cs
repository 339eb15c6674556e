using Direction;
using Research;
using Shop;
using SkiaSharp;
using Tracking;

[assembly: ModalView<ModalNotEnoughOre>(ModalType.modal_not_enough_ore)]

namespace Research;

/// <summary>Tells a player without ore where to get more.</summary>
public sealed class ModalNotEnoughOre : NotEnoughModal
{
    private static readonly SKColor GlowColor = new(0xB0FF9A50);

    protected override IReadOnlyList<MoneyType> MissingCurrencies => [MoneyType.ore];

    protected override Node Build() => new NotEnoughPanel(MoneyType.ore, GlowColor, LocalizeConstant.OUT_OF_ORE, LocalizeConstant.NEED_ORE)
    {
        Hue = Hues.Alchemy,
        Children =
        [
            new OfferRow("icon_expedition/tower", Text(LocalizeConstant.SEARCH_TOWER), Text(LocalizeConstant.SEARCH_TOWER_ORE),
                new BaseButtonUI(ButtonStyle.Green, Text(LocalizeConstant.GO))
                {
                    Clicked = static () => OnClickedRedirectTowerBtn().Forget(),
                })
            {
                Active = DirectionService.CanGoto(DirectionType.tower),
            },
            .. PlayerService.ShopService.GetOffers(PackType.mini_game, ShopResetType.weekly)
                .Select(static pack => ShopPackBanner.MakeOffer(pack, ProductShowPositionType.pop_up_alchemy)),
        ],
    };

    private static async Task OnClickedRedirectTowerBtn()
    {
        await UIService.CloseAllModalsAsync();
        await UIService.OpenModalAsync(ModalType.modal_mini_game);
    }
}
