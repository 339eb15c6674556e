/*
 * Builds the card of one premium pack from its config row, after which only the buy button
 * changes. A click hands the product to IAPService and leaves the card as it is. The button is
 * refreshed by ShowPrice, which runs on creation and again on the purchase and new season
 * messages.
 */
using BattlePass.Message;
using IAP;

namespace BattlePass;

/// <summary>
/// A pack that opens the premium track: its content and its price. When one of the packs is bought, all are sold out.
/// </summary>
public sealed class BattlePassPackUI : Column
{
    private readonly string productId;
    private readonly BaseButtonUI purchaseBtn;

    /// <param name="pack">The pack.</param>
    /// <param name="isLarge">Whether it is the larger pack, which is highlighted.</param>
    public BattlePassPackUI(BattlePassIAPDetailCsv pack, bool isLarge)
    {
        productId = pack.GameProductId;
        // The button shows a dash until Created runs ShowPrice.
        purchaseBtn = new BaseButtonUI(isLarge ? ButtonStyle.Green : ButtonStyle.Blue, "-") { Height = 108, Clicked = OnClickedPurchase };
        Background = isLarge ? "ui/row_highlight" : "ui/row";
        Padding = (32, 26, 32, 30);
        Gap = 18;
        var rewards = new ModuleShowItemRewards { CellSize = 144, Align = Anchor.Left };
        rewards.InitData(pack.Rewards, isShowPreview: true);
        Children =
        [
            new Row
            {
                Gap = 16,
                Children =
                [
                    new Picture(isLarge ? "icon_menu/membership" : "icon_menu/battle_pass") { Size = 78 },
                    new Label(Text(IAPHelper.GetNameKey(productId)), TextStyle.Title)
                    {
                        Color = isLarge ? Palette.Gold : null,
                    },
                ],
            },
            .. Enumerable.Range(0, BattlePassIAPDetailCsv.DescriptionLineCount).Select(i => new Row
            {
                Gap = 14,
                Children =
                [
                    new Picture("icon_menu/check") { Size = 40 },
                    new Label(Text($"{pack.DescriptionKeyPrefix}_{i}"), TextStyle.Row),
                ],
            }),
            rewards,
            purchaseBtn,
        ];
    }

    protected override void Created()
    {
        ShowPrice();
        // Both messages lead to the same check, since either can change whether the premium track
        // is open; AddTo ties the subscriptions to this card.
        WorldMessenger.Sub<BpPurchasePremiumPack>(ShowPrice).AddTo(this);
        WorldMessenger.Sub<BpNewSeason>(ShowPrice).AddTo(this);
    }

    private void ShowPrice()
    {
        // The state belongs to the premium track and not to this product, so a card turns sold
        // out, with its button disabled, even if another pack was bought.
        var isSoldOut = PlayerService.BattlePassService.IsUnlockPremium();
        purchaseBtn.SetData(
            isSoldOut ? Text(LocalizeConstant.SOLD_OUT) : IAPHelper.GetPrice(productId), !isSoldOut);
    }

    private void OnClickedPurchase() => Singleton.Of<IAPService>().PurchasePack(productId);
}
