using Direction.Message;
using IAP;
using Notification;
using ScreenNavigator;
using Shop;

namespace Game.Tests.Shop;

public sealed class OfferTests : IDisposable
{
    private readonly Stage stage = new();

    public OfferTests() => stage.Begin("en");

    private static ShopService Shop => PlayerService.ShopService;

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData("gems_1")]
    [InlineData("weekly_keys")]
    [InlineData("membership")]
    public void A_hero_comes_once_the_first_purchase_was_seen_and_stays_however_the_view_is_closed(string product)
    {
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        stage.Seconds(1);
        Assert.Equal(0, UIController.Activities.Count);
        stage.Seconds(3);
        while (UIController.Modals.Count > 0)
        {
            UIService.CloseModal();
            stage.Seconds(1);
        }

        stage.Wait(static () => UIController.Activities.CurrentKey == ActivityType.activity_first_purchase);
        UIService.CloseActivityAsync(ActivityType.activity_first_purchase, playAnimation: false).Forget();
        Assert.True(PlayerService.HeroService.IsHeroOwned(Shop.GetHeroIdFirstPurchase()));
        Assert.False(Shop.CanClaimFirstPurchase());
    }

    [Fact]
    public void The_list_goes_to_a_pack_that_is_named()
    {
        var place = stage.Game.Interface.Add(new SheetContainer());
        place.Show(SheetType.sheet_shop_bundles, playAnimation: false, 6).Forget();
        stage.Seconds(2);
        var card = stage.Nodes().OfType<ShopBundlePackElement>().Single(static card => card.PackId == 6);
        Assert.Equal(place.Center.X, card.Center.X, 1f);
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(1900, 1030)]
    [InlineData(1100, 800)]
    [InlineData(546, 972)]
    public void Packs_that_greet_fill_the_window_and_stay_in_it(int width, int height)
    {
        var canvas = stage.Game.Canvas;
        canvas.Fit(width, height);
        var view = ActivityType.activity_christmas_pack_suggest;
        UIController.Activities.Show(view, playAnimation: false, Views.Make(view).Samples[0].Arguments).Forget();
        stage.Seconds(1);
        var cards = stage.Nodes().OfType<ShopBundlePackElement>().ToArray();
        Assert.Equal(3, cards.Length);
        var (first, last) = (cards[0].ToCanvas(default), cards[2].ToCanvas(cards[2].Extent));
        Assert.InRange(first.X, canvas.Visible.Left, canvas.Visible.Right);
        Assert.InRange(last.Y, Canvas.Height * 0.75f, Canvas.Height);
        if (width > height)
        {
            Assert.InRange(last.X, first.X, canvas.Visible.Right);
            Assert.Equal(last.X, stage.Nodes().OfType<CloseActionButtonUI>().Single().Center.X, 80f);
            Assert.True(last.Y - first.Y > Canvas.Height / 2 || last.X - first.X > canvas.Visible.Width * 0.9f);
        }
    }

    [Fact]
    public void Whoever_needs_no_ads_any_more_sees_no_tab_for_them()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        stage.Game.Interface.Add(new SheetContainer())
            .Show(SheetType.sheet_shop, playAnimation: false, new GoToShopMessage(SheetType.sheet_shop_special, 4)).Forget();
        stage.Seconds(1);
        Assert.Contains("$4.99", Read());
        Assert.True(Shop.OnPurchaseShopSpecialPack("remove_ads"));
        stage.Seconds(1);
        Assert.DoesNotContain("No ads", Read());
        Assert.Contains("Membership", Read());
    }

    [Fact]
    public void Deals_come_back_at_midnight_before_the_players_eyes()
    {
        stage.Game.Interface.Add(new SheetContainer()).Show(SheetType.sheet_shop_periodic, playAnimation: false).Forget();
        stage.Seconds(1);
        var prices = Read().Count(static text => text == "$0.99");
        Assert.True(Shop.OnPurchaseShopLimitedPack("daily_keys"));
        Assert.True(Shop.OnPurchaseShopLimitedPack("daily_keys"));
        stage.Seconds(1);
        Assert.Equal(prices - 1, Read().Count(static text => text == "$0.99"));
        stage.Sleep(TimeSpan.FromDays(1));
        stage.Seconds(2);
        Assert.Equal(prices, Read().Count(static text => text == "$0.99"));
    }

    [Theory]
    [InlineData(ModalType.modal_not_enough_torch, "daily_torches")]
    [InlineData(ModalType.modal_not_enough_dungeon_key, "daily_keys", (int)MoneyType.dungeon_gold_key)]
    [InlineData(ModalType.modal_not_enough_zodiac_ticket, "daily_stars")]
    [InlineData(ModalType.modal_not_enough_candy, "daily_league", MoneyType.candy)]
    [InlineData(ModalType.modal_not_enough_candy, "daily_league", MoneyType.event_angry_giant_key)]
    [InlineData(ModalType.modal_not_enough_candy, "event_angry_giant")]
    public void Who_buys_what_had_run_out_reads_no_more_that_there_is_none(ModalType window, string product, params object[] money)
    {
        _ = PlayerService.DungeonService;
        stage.Finish(UIService.OpenModalAsync(window, args: money));
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        stage.Seconds(1);
        Assert.Equal(ModalType.modal_show_rewards, UIController.Modals.CurrentKey);
        stage.Finish(UIService.CloseModalAsync());
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Theory]
    [InlineData(ModalType.modal_not_enough_candy, "event_angry_giant", MoneyType.candy)]
    [InlineData(ModalType.modal_not_enough_zodiac_ticket, "zodiac")]
    [InlineData(ModalType.modal_mine_special_pack, "mine")]
    [InlineData(ModalType.modal_world_x2_boost, "world_land")]
    [InlineData(ModalType.modal_booster, "auto_booster")]
    public void What_was_bought_for_good_is_offered_no_more(ModalType window, string product, params object[] args)
    {
        PlayerService.QuestService.CheatMainQuest(118);
        var name = Text(Shop.GetPack(product)!.PackData!.PackName);
        stage.Finish(UIService.OpenModalAsync(window, args: args));
        Assert.Contains(name, Read());
        UIService.CloseAllModals();
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        stage.Finish(UIService.OpenModalAsync(window, args: args));
        Assert.DoesNotContain(name, Read());
    }

    [Fact]
    public void An_ad_that_was_sold_out_is_there_again_at_midnight()
    {
        while (PlayerService.MiniGameService.Ads.CanWatch)
        {
            PlayerService.MiniGameService.Ads.Count();
        }

        stage.Finish(UIService.OpenModalAsync(ModalType.modal_not_enough_torch));
        Assert.Contains("Sold out", Read());
        stage.Sleep(TimeSpan.FromDays(1));
        stage.Seconds(2);
        Assert.DoesNotContain("Sold out", Read());
        stage.Tap("Watch");
        stage.Seconds(1);
    }

    [Fact]
    public void The_free_gift_lights_a_dot_until_it_is_taken_and_again_the_next_day()
    {
        PlayerService.QuestService.CheatMainQuest(10);
        var dots = SingleBehaviour.Of<NotificationService>();
        dots.InitData();
        List<ShowNotificationType> told = [];
        WorldMessenger.Sub<NotificationMessage>(message =>
        {
            if (message.NotificationType == NotificationType.shop_limited)
            {
                told.Add(message.ShowNotificationType);
            }
        });
        stage.Frames(1);
        Shop.OnPurchaseShopLimitedPack("daily_gift");
        stage.Frames(1);
        stage.Sleep(TimeSpan.FromDays(1));
        stage.Seconds(2);
        Assert.Equal([ShowNotificationType.ad, ShowNotificationType.none, ShowNotificationType.ad], told);
    }

    [Fact]
    public void The_hero_for_the_first_purchase_comes_by_as_soon_as_there_is_an_offer()
    {
        PlayerService.QuestService.CheatMainQuest(19);
        Singleton.Of<UnlockFeature.UnlockFeatureService>();
        Singleton.Of<FirstPurchase.FirstPurchaseService>();
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        stage.Seconds(1);
        Assert.NotEqual(ActivityType.activity_first_purchase, UIController.Activities.CurrentKey);
        PlayerService.QuestService.CheatMainQuest(20);
        stage.Wait(static () => UIController.Activities.CurrentKey == ActivityType.activity_first_purchase);
    }

    [Theory]
    [InlineData(ActivityType.activity_membership_daily_bonus)]
    [InlineData(ActivityType.activity_event_pack_suggest)]
    [InlineData(ActivityType.activity_christmas_pack_suggest)]
    [InlineData(ActivityType.activity_surprise_gift_suggest)]
    public void No_touch_goes_through_an_offer_to_what_lies_below(ActivityType offer)
    {
        var state = Views.Make(offer).Samples[0];
        state.Prepare?.Invoke();
        stage.Finish(UIController.Activities.Show(offer, args: state.Arguments));
        stage.Seconds(1);
        Assert.NotNull(stage.Game.Interface.FindTouched(new Vector2(900, 1880))?.FindUp<Activity>());
    }

    [Fact]
    public void A_surprise_that_is_found_before_it_began_begins_with_that()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        stage.Sleep(TimeSpan.FromDays(2));
        stage.Finish(UIController.Activities.Show(ActivityType.activity_surprise_gift_suggest));
        stage.Seconds(1);
        Assert.Contains("It stays for 30 min, and rests when you rest.", Read());
        Assert.True(Shop.GetSurpriseGiftPackRemainTime() > 0);
    }

    private string[] Read() => [.. stage.Texts().Select(static label => label.Text)];
}
