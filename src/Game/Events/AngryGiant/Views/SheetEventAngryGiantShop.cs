using EventAngryGiant;

[assembly: SheetView<SheetEventAngryGiantShop>(SheetType.sheet_event_angry_giant_shop)]

namespace EventAngryGiant;

/// <summary>The shop of the Angry Giant event. It sells ten changing items and a hero for candy.</summary>
public sealed class SheetEventAngryGiantShop : Sheet
{
    private const int ItemCount = 10;

    private readonly EventAngryGiantService service = PlayerService.EventService.EventAngryGiantService;
    private readonly GoodsElement[] shopItems =
        [.. Enumerable.Range(0, ItemCount).Select(static _ => new GoodsElement(MoneyType.candy, 128))];
    private readonly TimeRemainUI timeRemain = new(hasClock: true);
    private readonly BaseButtonUI refreshBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.NEW_GOODS)) { Height = 88, MinWidth = 290 };
    private readonly AdsButtonUI refreshByAdBtn = new(ButtonStyle.Blue, Text(LocalizeConstant.NEW_GOODS)) { Height = 88, MinWidth = 330 };
    private readonly HeroBanner hero = new() { Height = 380 };
    private readonly SpentButtonUI buyBtn = new(MoneyType.candy, style: ButtonStyle.Blue) { Width = 270, Height = 104 };
    private readonly Picture ownedMark = new("icon_menu/check") { Size = 96, Anchor = Anchor.Right };

    public override IReadOnlyList<Sample> Samples => AngryGiantSamples.Create();

    public override void WillEnter(object[] args) => ReloadData();

    protected override void Created()
    {
        refreshBtn.Clicked = refreshByAdBtn.Clicked = OnClickRefresh;
        buyBtn.Clicked = OnClickedBuyHero;
        foreach (var (slot, item) in shopItems.Index())
        {
            item.PriceClicked = () => OnClickBuy(slot);
        }

        hero.ShowHeroBanner(service.Config.HeroId);
        WorldMessenger.Sub<NewDayMessage>(ReloadData).AddTo(this);
        WorldMessenger.Sub<AngryGiantPackBought>(ReloadData).AddTo(this);
        WorldMessenger.Sub<MoneyType>(type =>
        {
            if (type == MoneyType.candy)
            {
                LoadHero();
            }
        }).AddTo(this);
    }

    protected override Node Build() => new Column
    {
        Gap = 16,
        Children =
        [
            new Box
            {
                Children =
                [
                    hero,
                    new Column
                    {
                        Anchor = Anchor.BottomLeft,
                        Margin = (30, 0, 0, 24),
                        Children =
                        [
                            new Label(TextOf(LocalizeConstant.HERO_NAME_X, service.Config.HeroId), TextStyle.Title),
                            new Label(Text(LocalizeConstant.LEAGUE_HERO_DES), TextStyle.Strong with { Size = 26 }),
                        ],
                    },
                    new Box
                    {
                        Anchor = Anchor.BottomRight,
                        Margin = (0, 0, 24, 24),
                        Width = 270,
                        Height = 104,
                        Children = [buyBtn, ownedMark],
                    },
                ],
            },
            new Row { Gap = 16, Children = [timeRemain, new Spacer(), refreshBtn, refreshByAdBtn] },
            new Grid { Columns = 5, Gap = 10, RowGap = 12, Align = Anchor.Fill, Children = shopItems },
        ],
    };

    private void ReloadData()
    {
        foreach (var (element, item) in shopItems.Zip(service.ShopItems))
        {
            element.InitData(item.ItemSelling, item.CandyCost, item.IsSold);
        }

        timeRemain.SetData(EventAngryGiantService.RemainTimeToRefreshDay, text: Text(LocalizeConstant.NEW_GOODS_IN));
        var refreshType = service.GetRefreshShopType();
        refreshBtn.Active = refreshType != RefreshShopType.Ad;
        refreshBtn.SetSprite(refreshType == RefreshShopType.Free);
        refreshByAdBtn.Active = refreshType == RefreshShopType.Ad;
        LoadHero();
    }

    private void LoadHero()
    {
        var cost = service.Config.HeroCost;
        buyBtn.Active = !PlayerService.HeroService.IsHeroOwned(service.Config.HeroId);
        buyBtn.SetData(cost, PlayerService.MoneyService.IsHaveEnoughMoney(MoneyType.candy, cost));
        ownedMark.Active = !buyBtn.Active;
    }

    private void OnClickRefresh()
    {
        if (service.GetRefreshShopType() == RefreshShopType.None && !service.IsPurchaseSpecialPack)
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_candy).Forget();
            return;
        }

        service.OnShopRefreshDailyItems(result =>
        {
            if (result.LogicCode != LogicCode.SUCCESS)
            {
                UIService.ShowLogicCodePopup(result.LogicCode);
            }
            else if (IsAlive)
            {
                ReloadData();
            }
        });
    }

    private void OnClickBuy(int slot) => ShowResult(service.OnShopDailyItemPurchase(slot));

    private void OnClickedBuyHero() => ShowResult(service.OnBuyHero());

    private void ShowResult(ResultCode result)
    {
        if (result.LogicCode == LogicCode.NOT_ENOUGH_RESOURCES)
        {
            UIService.OpenModalAsync(ModalType.modal_not_enough_candy, args: MoneyType.candy).Forget();
        }
        else if (UIService.ShowResult(result))
        {
            ReloadData();
        }
    }
}
