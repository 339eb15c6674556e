namespace Miner;

/// <summary>The tab of the market: its items, and the time until there are new ones.</summary>
public sealed class MinerMarketItemUI : Column
{
    private readonly Grid itemParent = new() { Columns = 3, Gap = 18, RowGap = 18, Align = Anchor.Fill };
    private readonly List<GoodsElement> items = [];
    private readonly TimeRemainUI timeRemainUI = new(hasClock: true);
    private readonly Picture lockRefreshIcon = new("icon_menu/lock") { Size = 46 };
    private readonly BaseButtonUI refreshBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.NEW_GOODS))
    {
        Height = 92, MinWidth = 300, Padding = (22, 4, 22, 12),
    };

    public MinerMarketItemUI()
    {
        refreshBtn.Clicked = OnClickRefresh;
        refreshBtn.Add(lockRefreshIcon, 0);
        Gap = 18;
        Children =
        [
            new Row { Gap = 20, Children = [timeRemainUI, new Spacer(), refreshBtn] },
            new ScrollView { Grow = 1, Content = itemParent },
        ];
    }

    private static MinerService Service => PlayerService.MinerService;

    /// <summary>Shows the market as it is now.</summary>
    public void InitData()
    {
        lockRefreshIcon.Active = !Service.IsPurchasesSpecialPack();
        refreshBtn.SetSprite(Service.CanMarketItemRefresh().LogicCode == LogicCode.SUCCESS);
        var marketItems = Service.GetMarketItems();
        while (items.Count < marketItems.Count)
        {
            items.Add(itemParent.Add(new GoodsElement(MoneyType.crystal)));
        }

        for (var i = 0; i < items.Count; i++)
        {
            items[i].Active = i < marketItems.Count;
            if (i < marketItems.Count)
            {
                var marketItem = marketItems[i];
                items[i].InitData(marketItem.ItemSelling, marketItem.Cost, marketItem.IsSold);
                items[i].PriceClicked = () => BuyItem(marketItem);
            }
        }

        timeRemainUI.SetData(
            TimeService.GetTimeRemainEndOfDay, text: Text(LocalizeConstant.NEW_GOODS_IN));
    }

    private void BuyItem(PlayerMinerMarketItem marketItem)
    {
        if (ModalMineSpecialPack.ShowResult(Service.OnMarketItemPurchase(marketItem.ItemSlot)))
        {
            InitData();
        }
    }

    private void OnClickRefresh()
    {
        switch (Service.OnMarketItemRefresh().LogicCode)
        {
            case LogicCode.SUCCESS:
                InitData();
                break;
            case LogicCode.MINER_MARKET_ITEM_PACK_IS_NOT_PURCHASED_YET:
                UIService.OpenModalAsync(ModalType.modal_mine_special_pack).Forget();
                break;
            case var code:
                UIService.ShowLogicCodePopup(code);
                break;
        }
    }
}
