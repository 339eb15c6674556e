using IAP;
using Platform;

[assembly: ActivityView<StoreConfirm>(ActivityType.store_confirm)]

namespace IAP;

/// <summary>The question of this machine's store: what, for how much, and whether the player means it.</summary>
public sealed class StoreConfirm : OutsideSheet<bool>
{
    public override IReadOnlyList<Sample> Samples => [Show("gems_3"), Show("remove_ads"), Show("bundle_ornate")];

    protected override string Icon => "icon_menu/shop";

    protected override string Title => Text(LocalizeConstant.STORE_NAME);

    protected override IReadOnlyList<Node> Content()
    {
        var product = (StoreProduct)Args[0];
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
                    new Label(product.LocalizedPriceString, TextStyle.Title with { Size = 52 }),
                ],
            },
            new Label(Text(LocalizeConstant.STORE_PRETENDS), TextStyle.Soft with { Size = 30 })
            {
                Align = TextAlign.Center,
                Wraps = true,
            },
            Answer(ButtonLook.Green, LocalizeConstant.STORE_BUY, isBought: true),
            Answer(ButtonLook.Blue, LocalizeConstant.CANCEL, isBought: false),
        ];
    }

    private static Sample Show(string id) => new(id, Product(id));

    private static StoreProduct Product(string id)
    {
        var price = Singleton.Of<IAPService>().GetBasePriceFromCsv(id);
        return new StoreProduct(new ProductDefinition(id, id, price), IAPHelper.GetPrice(id), price, "USD");
    }

    private MainButton Answer(ButtonLook look, string text, bool isBought) => new(look, Text(text))
    {
        MaxWidth = float.PositiveInfinity,
        Clicked = () => Answer(isBought),
    };
}
