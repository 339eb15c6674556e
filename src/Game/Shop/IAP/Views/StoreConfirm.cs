/*
 * Asks in a panel at the bottom of the screen whether the player wants to buy a product.
 * StoreDialog.Confirm creates a TaskCompletionSource, passes it along with the product and waits
 * for its task. Build takes both from Args, and the buttons, the backdrop and Leave complete the
 * source with true or false. The view doesn't hide itself: Confirm does that once it has the
 * answer, so each way out has to complete the source.
 */
using System.Numerics;
using Engine;
using Foundation.Singletons;
using IAP;
using Localize;
using Platform;
using ScreenNavigator;
using SkiaSharp;
using UI;

[assembly: ActivityView<StoreConfirm>(ActivityType.store_confirm)]

namespace IAP;

/// <summary>The question of this machine's store: what, for how much, and whether the player means it.</summary>
public sealed class StoreConfirm : OutsideView
{
    private static readonly SKColor Gold = new(0xFFFFD35A);

    /// <summary>
    /// Set by Build. WillEnter uses it without a null check, so the content has to be built before
    /// the view enters.
    /// </summary>
    private Panel? panel;
    /// <summary>
    /// The caller's source, kept here because the clicks come after Build has returned. It is null
    /// before Build and when Args doesn't hold the expected pair, hence the null checks.
    /// </summary>
    private TaskCompletionSource<bool>? answer;

    public override IReadOnlyList<Sample> Samples => [Show("gems_3"), Show("remove_ads"), Show("bundle_ornate")];

    public override void WillEnter()
    {
        // The panel has to be displaced before the animation starts. It then slides the 900 units
        // back to its place in the layout.
        panel!.Position = new Vector2(0, 900);
        panel.Animate().SlideTo(Vector2.Zero, 0.25f, Ease.Out);
    }

    /// <summary>
    /// Leaving counts as a refusal; the backdrop and the close button come here too. TrySetResult
    /// does nothing if an answer exists, so leaving after a click on buy keeps the true, where
    /// SetResult would throw.
    /// </summary>
    public override void Leave() => answer?.TrySetResult(false);

    protected override Node Build()
    {
        // The pattern matches exactly two arguments in this order. With anything else both
        // variables are null, and the view is still built, with an empty price and buttons that
        // complete nothing.
        var (product, asked) = Args is [StoreProduct given, TaskCompletionSource<bool> waiting] ? (given, waiting) : default;
        answer = asked;
        // An unknown or missing product leaves no row to read, so the picture and the name below
        // fall back to an empty id.
        Singleton.Of<IAPService>().Products.TryGetProductData(product?.Definition.Id ?? "", out var row);
        return new Box
        {
            Children =
            [
                new Backdrop { Clicked = Leave },
                new WindowArea
                {
                    Children =
                    [
                        panel = new Panel("modal_panel")
                        {
                            Width = Canvas.Width,
                            Anchor = Anchor.Bottom,
                            Margin = (0, 0, 0, -40),
                            Padding = (44, 34, 44, 84),
                            Gap = 28,
                            Children =
                            [
                                new Row
                                {
                                    Gap = 22,
                                    Children =
                                    [
                                        new Picture("icon_menu/shop") { Size = 76 },
                                        new Label(Text(LocalizeConstant.STORE_NAME), TextStyle.Title) { Color = Gold, Grow = 1 },
                                        new CloseActionButtonUI(Leave),
                                    ],
                                },
                                new Row
                                {
                                    Background = "ui/row",
                                    Height = 280,
                                    Padding = (24, 20),
                                    Gap = 34,
                                    Children =
                                    [
                                        new Box
                                        {
                                            Size = 224,
                                            Background = "ui/card_epic",
                                            Children = [new Picture(row?.Picture ?? "") { Size = 180, Anchor = Anchor.Middle }],
                                        },
                                        new Column
                                        {
                                            Grow = 1,
                                            Gap = 10,
                                            Children =
                                            [
                                                new Label(Text(IAPHelper.GetNameKey(row?.GameProductId ?? "")), TextStyle.Title with { Size = 48 }),
                                                new Label(Text(LocalizeConstant.STORE_FOR), TextStyle.Soft with { Size = 32 }),
                                            ],
                                        },
                                    ],
                                },
                                new Row
                                {
                                    Background = "ui/well",
                                    Height = 112,
                                    Padding = (38, 0),
                                    Children =
                                    [
                                        new Label(Text(LocalizeConstant.STORE_TOTAL), TextStyle.Soft with { Size = 36 }) { Grow = 1 },
                                        new Label(product?.LocalizedPriceString ?? "", TextStyle.Title with { Size = 52 }),
                                    ],
                                },
                                new Label(Text(LocalizeConstant.STORE_PRETENDS), TextStyle.Soft with { Size = 30 })
                                {
                                    Align = TextAlign.Center,
                                    Wraps = true,
                                },
                                Answer(ButtonLook.Green, LocalizeConstant.STORE_BUY, isBought: true),
                                Answer(ButtonLook.Blue, LocalizeConstant.CANCEL, isBought: false),
                            ],
                        },
                    ],
                },
            ],
        };
    }

    /// <summary>
    /// Each sample gets a source of its own, because Build accepts the product only together with
    /// one. Nothing waits for its task, so clicking in a sample buys nothing.
    /// </summary>
    private static Sample Show(string id) => new(id, Product(id), new TaskCompletionSource<bool>());

    /// <summary>
    /// Makes a product from the price table alone, so that samples need no store. The number and
    /// the displayed price are both looked up by the same id.
    /// </summary>
    private static StoreProduct Product(string id)
    {
        var price = Singleton.Of<IAPService>().GetBasePriceFromCsv(id);
        return new StoreProduct(new ProductDefinition(id, id, price), IAPHelper.GetPrice(id), price, "USD");
    }

    /// <summary>
    /// Makes a button that completes the source with isBought: true for buy, false for cancel. Only
    /// the first answer counts, so quick clicks on both buttons can't change the result. Completing
    /// the source lets StoreDialog.Confirm continue and hide the view.
    /// </summary>
    private MainButton Answer(ButtonLook look, string text, bool isBought) => new(look, Text(text))
    {
        MaxWidth = float.PositiveInfinity,
        Clicked = () => answer?.TrySetResult(isBought),
    };
}
