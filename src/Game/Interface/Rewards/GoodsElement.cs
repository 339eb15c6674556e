namespace UI;

/// <summary>An item of a market that can be bought once. It shows its price, or that it is sold out.</summary>
public sealed class GoodsElement : Column, ISampled
{
    private readonly MoneyType money;
    private readonly ModuleUiItemReward itemReward;
    private readonly Picture tick;
    private readonly SpentButtonUI buyBtn;
    private readonly Label boughtBanner =
        new(Text(LocalizeConstant.SOLD_OUT), TextStyle.Secondary) { Align = TextAlign.Center };

    private int cost;

    /// <param name="money">The currency.</param>
    /// <param name="size">The size of the item's card. All other sizes follow from it.</param>
    public GoodsElement(MoneyType money, float size = 232)
    {
        this.money = money;
        itemReward = new ModuleUiItemReward(size) { Anchor = Anchor.Middle };
        tick = new Picture("icon_menu/check") { Size = size * 0.41f, Anchor = Anchor.Middle, Order = 1 };
        buyBtn = new SpentButtonUI(money, style: ButtonStyle.Blue) { Clicked = () => PriceClicked?.Invoke() };
        Background = "ui/row";
        Padding = (size * 0.09f, size * 0.14f, size * 0.09f, size * 0.16f);
        Gap = size * 0.12f;
        Children =
        [
            new Box { Children = [itemReward, tick] },
            new Box { Height = size > 200 ? 100 : 84, Children = [buyBtn, boughtBanner] },
        ];
    }

    /// <summary>Called when the player clicks the price, even without enough money.</summary>
    public Action? PriceClicked { get; set; }

    public static Node MakeSample()
    {
        var goods = new Row { Gap = 18 };
        foreach (var (size, isSold) in new[] { (232f, false), (232f, true), (130f, false), (130f, true) })
        {
            goods.Add(new GoodsElement(MoneyType.candy, size)).InitData(new ResourceItem(ResourceType.money, 1, 50), 35, isSold);
        }

        return goods;
    }

    public void InitData(ResourceItem item, int price, bool isSold)
    {
        cost = price;
        itemReward.InitData(item, isShowPreview: true);
        itemReward.Alpha = isSold ? 0.4f : 1;
        tick.Active = boughtBanner.Active = isSold;
        buyBtn.Active = !isSold;
        LoadPrice();
    }

    protected override void Created() => WorldMessenger.Sub<MoneyType>(type =>
    {
        if (type == money)
        {
            LoadPrice();
        }
    }).AddTo(this);

    private void LoadPrice() => buyBtn.SetData(cost, PlayerService.MoneyService.IsHaveEnoughMoney(money, cost));
}
