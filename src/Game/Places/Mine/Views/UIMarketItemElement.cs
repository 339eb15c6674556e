namespace Miner;

/// <summary>A place in the market: a thing and its price, or that it is sold.</summary>
public sealed class UIMarketItemElement : Column
{
    private readonly ModuleUiItemReward itemReward = new(232) { Anchor = Anchor.Middle };
    private readonly Picture tick = new("icon_menu/check") { Size = 96, Anchor = Anchor.Middle, Order = 1 };
    private readonly SpentButtonUI buyBtn = new(MoneyType.crystal, look: ButtonLook.Blue);
    private readonly Label boughtBanner =
        new(LocalizeService.GetLocalizedString(LocalizeConstant.SOLD_OUT), TextStyle.Soft) { Align = TextAlign.Center };

    private PlayerMinerMarketItem? item;

    public UIMarketItemElement()
    {
        buyBtn.Clicked = OnClickBuy;
        Background = "ui/row";
        Padding = (22, 34, 22, 34);
        Gap = 30;
        Children =
        [
            new Box { Children = [itemReward, tick] },
            new Box { Height = 100, Children = [buyBtn, boughtBanner] },
        ];
    }

    public void InitData(PlayerMinerMarketItem selling)
    {
        item = selling;
        itemReward.InitData(selling.ItemSelling, isShowPreview: true);
        LoadButtons();
    }

    protected override void Created() => WorldMessenger.Sub<MoneyType>(type =>
    {
        if (type == MoneyType.crystal)
        {
            LoadButtons();
        }
    }).AddTo(this);

    private void LoadButtons()
    {
        if (item is not null)
        {
            itemReward.Alpha = item.IsSold ? 0.4f : 1;
            tick.Active = boughtBanner.Active = item.IsSold;
            buyBtn.Active = !item.IsSold;
            buyBtn.SetData(item.Cost, PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.crystal, item.Cost));
        }
    }

    private void OnClickBuy()
    {
        var code = PlayerService.MinerService.OnMarketItemPurchase(item!.ItemSlot).LogicCode;
        if (code is LogicCode.SUCCESS or LogicCode.NOT_ENOUGH_RESOURCES)
        {
            LoadButtons();
        }
        else
        {
            UIService.ShowLogicCodePopup(code);
        }
    }
}
