using Direction.Message;
using IAP;
using Notification;
using ScreenNavigator;
using Shop;

namespace Game.Tests.Shop;

public sealed class OfferTests : IDisposable
{
    private readonly TestHost host = new();

    public OfferTests() => host.StartAsNewPlayer("en");

    private static ShopService Shop => PlayerService.ShopService;

    public void Dispose() => host.Dispose();

    [Theory]
    [InlineData("gems_1")]
    [InlineData("weekly_keys")]
    [InlineData("membership")]
    public void After_the_first_purchase_a_view_opens_and_gives_a_hero_on_closing(string product)
    {
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        host.RunSeconds(1);
        Assert.Equal(0, UIController.Activities.Count);
        host.RunSeconds(3);
        while (UIController.Modals.Count > 0)
        {
            UIService.CloseModal();
            host.RunSeconds(1);
        }

        host.Wait(static () => UIController.Activities.CurrentKey == ActivityType.activity_first_purchase);
        UIService.CloseActivityAsync(ActivityType.activity_first_purchase, playAnimation: false).Forget();
        Assert.True(PlayerService.HeroService.IsHeroOwned(Shop.GetHeroIdFirstPurchase()));
        Assert.False(Shop.CanClaimFirstPurchase());
    }

    [Fact]
    public void The_bundle_sheet_scrolls_to_the_requested_pack()
    {
        var sheets = host.Game.Interface.Add(new SheetContainer());
        sheets.Show(SheetType.sheet_shop_bundles, playAnimation: false, 6).Forget();
        host.RunSeconds(2);
        var card = host.Nodes().OfType<ShopBundlePackElement>().Single(static card => card.PackId == 6);
        Assert.Equal(sheets.Center.X, card.Center.X, 1f);
    }

    [Theory]
    [InlineData(1280, 800)]
    [InlineData(1900, 1030)]
    [InlineData(1100, 800)]
    [InlineData(546, 972)]
    public void Suggested_packs_fit_into_any_window_size(int width, int height)
    {
        var canvas = host.Game.Canvas;
        canvas.Fit(width, height);
        var view = ActivityType.activity_christmas_pack_suggest;
        UIController.Activities.Show(view, playAnimation: false, Views.Make(view).Samples[0].Arguments).Forget();
        host.RunSeconds(1);
        var cards = host.Nodes().OfType<ShopBundlePackElement>().ToArray();
        Assert.Equal(3, cards.Length);
        var (first, last) = (cards[0].ToCanvas(default), cards[2].ToCanvas(cards[2].Extent));
        Assert.InRange(first.X, canvas.VisibleArea.Left, canvas.VisibleArea.Right);
        Assert.InRange(last.Y, Canvas.Height * 0.75f, Canvas.Height);
        if (width > height)
        {
            Assert.InRange(last.X, first.X, canvas.VisibleArea.Right);
            Assert.Equal(last.X, host.Nodes().OfType<CloseActionButtonUI>().Single().Center.X, 80f);
            Assert.True(last.Y - first.Y > Canvas.Height / 2 || last.X - first.X > canvas.VisibleArea.Width * 0.9f);
        }
    }

    [Fact]
    public void The_tab_for_removing_ads_disappears_after_ads_are_removed_for_ever()
    {
        PlayerService.QuestService.CheatMainQuest(110);
        host.Game.Interface.Add(new SheetContainer())
            .Show(SheetType.sheet_shop, playAnimation: false, new GoToShopMessage(SheetType.sheet_shop_special, 4)).Forget();
        host.RunSeconds(1);
        Assert.Contains("$4.99", ReadTexts());
        Assert.True(Shop.OnPurchaseShopSpecialPack("remove_ads"));
        host.RunSeconds(1);
        Assert.DoesNotContain("No ads", ReadTexts());
        Assert.Contains("Membership", ReadTexts());
    }

    [Fact]
    public void Sold_out_daily_packs_return_at_midnight_in_the_open_sheet()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        host.Game.Interface.Add(new SheetContainer()).Show(SheetType.sheet_shop_periodic, playAnimation: false).Forget();
        host.RunSeconds(1);
        var priceCount = ReadTexts().Count(static text => text == "$0.99");
        Assert.True(Shop.OnPurchaseShopLimitedPack("daily_keys"));
        Assert.True(Shop.OnPurchaseShopLimitedPack("daily_keys"));
        host.RunSeconds(1);
        Assert.Equal(priceCount - 1, ReadTexts().Count(static text => text == "$0.99"));
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal(priceCount, ReadTexts().Count(static text => text == "$0.99"));
    }

    [Theory]
    [InlineData(ModalType.modal_not_enough_torch, "daily_torches")]
    [InlineData(ModalType.modal_not_enough_dungeon_key, "daily_keys", (int)MoneyType.dungeon_gold_key)]
    [InlineData(ModalType.modal_not_enough_zodiac_ticket, "daily_stars")]
    [InlineData(ModalType.modal_not_enough_candy, "daily_league", MoneyType.candy)]
    [InlineData(ModalType.modal_not_enough_candy, "daily_league", MoneyType.event_angry_giant_key)]
    [InlineData(ModalType.modal_not_enough_candy, "event_angry_giant")]
    public void The_not_enough_modal_closes_when_the_player_buys_what_is_missing(ModalType modal, string product, params object[] money)
    {
        _ = PlayerService.DungeonService;
        host.RunUntilEnded(UIService.OpenModalAsync(modal, args: money));
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        host.RunSeconds(1);
        Assert.Equal(ModalType.modal_show_rewards, UIController.Modals.CurrentKey);
        host.RunUntilEnded(UIService.CloseModalAsync());
        Assert.Equal(0, UIController.Modals.Count);
    }

    [Theory]
    [InlineData(ModalType.modal_not_enough_candy, "event_angry_giant", MoneyType.candy)]
    [InlineData(ModalType.modal_not_enough_zodiac_ticket, "zodiac")]
    [InlineData(ModalType.modal_mine_special_pack, "mine")]
    [InlineData(ModalType.modal_world_x2_boost, "world_land")]
    [InlineData(ModalType.modal_booster, "auto_booster")]
    public void Permanent_packs_are_not_offered_again_after_their_purchase(ModalType modal, string product, params object[] args)
    {
        PlayerService.QuestService.CheatMainQuest(118);
        var packName = Text(Shop.GetPack(product)!.PackData!.PackName);
        host.RunUntilEnded(UIService.OpenModalAsync(modal, args: args));
        Assert.Contains(packName, ReadTexts());
        UIService.CloseAllModals();
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack(product));
        host.RunUntilEnded(UIService.OpenModalAsync(modal, args: args));
        Assert.DoesNotContain(packName, ReadTexts());
    }

    [Fact]
    public void Used_up_ads_are_offered_again_at_midnight_in_the_open_modal()
    {
        while (PlayerService.MiniGameService.Ads.CanWatch)
        {
            PlayerService.MiniGameService.Ads.CountWatchedAd();
        }

        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_not_enough_torch));
        Assert.Contains("Sold out", ReadTexts());
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.DoesNotContain("Sold out", ReadTexts());
        host.Click("Watch");
        host.RunSeconds(1);
    }

    [Fact]
    public void The_free_daily_pack_shows_a_red_dot_until_it_is_claimed_each_day()
    {
        PlayerService.QuestService.CheatMainQuest(10);
        var notifications = SingleBehaviour.Of<NotificationService>();
        notifications.InitData();
        List<ShowNotificationType> shownDots = [];
        WorldMessenger.Sub<NotificationMessage>(message =>
        {
            if (message.NotificationType == NotificationType.shop_limited)
            {
                shownDots.Add(message.ShowNotificationType);
            }
        });
        host.RunFrames(1);
        Shop.OnPurchaseShopLimitedPack("daily_gift");
        host.RunFrames(1);
        host.Sleep(TimeSpan.FromDays(1));
        host.RunSeconds(2);
        Assert.Equal([ShowNotificationType.ad, ShowNotificationType.none, ShowNotificationType.ad], shownDots);
    }

    [Fact]
    public void The_first_purchase_offer_opens_when_its_feature_is_unlocked()
    {
        PlayerService.QuestService.CheatMainQuest(19);
        Singleton.Of<UnlockFeature.UnlockFeatureService>();
        Singleton.Of<FirstPurchase.FirstPurchaseService>();
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunSeconds(1);
        Assert.NotEqual(ActivityType.activity_first_purchase, UIController.Activities.CurrentKey);
        PlayerService.QuestService.CheatMainQuest(20);
        host.Wait(static () => UIController.Activities.CurrentKey == ActivityType.activity_first_purchase);
    }

    [Theory]
    [InlineData(ActivityType.activity_membership_daily_bonus)]
    [InlineData(ActivityType.activity_event_pack_suggest)]
    [InlineData(ActivityType.activity_christmas_pack_suggest)]
    [InlineData(ActivityType.activity_surprise_gift_suggest)]
    public void Offers_block_clicks_on_the_views_below(ActivityType offer)
    {
        var sample = Views.Make(offer).Samples[0];
        sample.Prepare?.Invoke();
        host.RunUntilEnded(UIController.Activities.Show(offer, args: sample.Arguments));
        host.RunSeconds(1);
        Assert.NotNull(host.Game.Interface.FindTouched(new Vector2(900, 1880))?.FindUp<Activity>());
    }

    [Fact]
    public void Opening_the_view_of_the_surprise_gift_starts_its_offer()
    {
        PlayerService.QuestService.CheatMainQuest(60);
        host.Sleep(TimeSpan.FromDays(2));
        host.RunUntilEnded(UIController.Activities.Show(ActivityType.activity_surprise_gift_suggest));
        host.RunSeconds(1);
        Assert.Contains("It stays for 30 min, and rests when you rest.", ReadTexts());
        Assert.True(Shop.GetSurpriseGiftPackRemainTime() > 0);
    }

    private string[] ReadTexts() => [.. host.Labels().Select(static label => label.Text)];
}
