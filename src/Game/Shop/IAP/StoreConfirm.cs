/*
 * Asks the player to confirm a purchase in the simulated store and answers true or false.
 * StoreDialog.Confirm opens it with the StoreProduct as the first argument and, if there is one, a
 * StorePurse after it. MakeContent reads both from Args and builds the rows, and its two buttons
 * end the dialog through Answer. Meanwhile Update watches whether the product can still be sold.
 */
using IAP;
using Platform;

[assembly: ActivityView<StoreConfirm>(ActivityType.store_confirm)]

namespace IAP;

/// <summary>The dialog of the simulated store that asks the player to confirm a purchase.</summary>
public sealed class StoreConfirm : SystemDialog<bool>, IUpdate
{
    /// <summary>
    /// Covers the three forms of the content: a purse with enough money, a purse with too little,
    /// and no purse.
    /// </summary>
    public override IReadOnlyList<Sample> Samples =>
    [
        MakeSample("gems_3", new StorePurse("$35.00", "$5.00", IsEnough: true)),
        MakeSample("remove_ads", new StorePurse("$5.00", "$5.00", IsEnough: false)),
        MakeSample("bundle_ornate"),
    ];

    // Closes the dialog as soon as the product is no longer for sale.
    void IUpdate.Update()
    {
        // This is checked on each update because an offer can end while the dialog is open. The
        // cast relies on the product being the first argument.
        if (!Singleton.Of<IAPService>().IsForSale(((StoreProduct)Args[0]).Definition.Id))
        {
            RequestClose();
        }
    }

    protected override string Icon => "icon_menu/shop";

    protected override string Title => Text(LocalizeConstant.STORE_NAME);

    protected override IReadOnlyList<Node> MakeContent()
    {
        var product = (StoreProduct)Args[0];
        // The purse is found by its type, so it is null when only the product was passed. Then the
        // purse row is left out and the text at the bottom becomes STORE_PRETENDS.
        var purse = Args.OfType<StorePurse>().FirstOrDefault();
        // The row supplies only the picture and the name. If the table doesn't know the product,
        // both fall back to an empty id, while the price still comes from the product itself.
        Singleton.Of<IAPService>().Products.TryGetProductData(product.Definition.Id, out var row);
        return
        [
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
                            new Label(Text(LocalizeConstant.STORE_FOR), TextStyle.Secondary with { Size = 32 }),
                        ],
                    },
                ],
            },
            new Column
            {
                Background = "ui/well",
                Padding = (38, 20),
                Gap = 6,
                Children =
                [
                    MakePriceRow(LocalizeConstant.STORE_TOTAL, product.LocalizedPriceString, TextStyle.Title with { Size = 52 }),
                    .. purse is null ? [] : new[]
                    {
                        MakePriceRow(LocalizeConstant.STORE_PURSE, purse.Money,
                            TextStyle.Strong with { Size = 36, Color = purse.IsEnough ? Palette.Good : Palette.Warning }),
                    },
                ],
            },
            new Label(
                purse is null ? Text(LocalizeConstant.STORE_PRETENDS) : Text(LocalizeConstant.STORE_PURSE_DES_X, purse.WeeklyMoney),
                TextStyle.Secondary with { Size = 30 })
            {
                Align = TextAlign.Center,
                Wraps = true,
            },
            MakeButton(purse is { IsEnough: false } ? ButtonStyle.Grey : ButtonStyle.Green, LocalizeConstant.STORE_BUY, isBuying: true),
            MakeButton(ButtonStyle.Blue, LocalizeConstant.CANCEL, isBuying: false),
        ];
    }

    /// <summary>
    /// Puts the product first and the purse, if given, second, as StoreDialog.Confirm does. For
    /// "bundle_ornate" the arguments are the product alone.
    /// </summary>
    private static Sample MakeSample(string id, params object[] purse) => new(id, [MakeProduct(id), .. purse]);

    private static Row MakePriceRow(string name, string money, TextStyle style) => new()
    {
        Children = [new Label(Text(name), TextStyle.Secondary with { Size = 36 }) { Grow = 1 }, new Label(money, style)],
    };

    /// <summary>
    /// Builds a product for the samples from the price table, without asking a store. The same id
    /// is passed twice, since a sample has no separate id in a store.
    /// </summary>
    private static StoreProduct MakeProduct(string id)
    {
        var price = Singleton.Of<IAPService>().GetBasePriceFromCsv(id);
        return new StoreProduct(new ProductDefinition(id, id, price), IAPHelper.GetPrice(id), price, "USD");
    }

    /// <summary>
    /// The value of isBuying is also the dialog's answer: true for the buy button, false for
    /// cancel. Only the buy button reacts to Enter.
    /// </summary>
    private MainButton MakeButton(ButtonStyle style, string text, bool isBuying) => new(style, Text(text))
    {
        MaxWidth = float.PositiveInfinity,
        TakesEnter = isBuying,
        Clicked = () => Answer(isBuying),
    };
}
