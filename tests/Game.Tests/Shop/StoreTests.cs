using Ads;
using Authentication;
using FirebaseBackend;
using IAP;
using Login;
using Microsoft.Data.Sqlite;
using Platform;
using ServerAdminDatabase;
using Shop;
using Shop.Message;
using TimeManager;
using Tracking;

namespace Game.Tests.Shop;

/// <summary>
/// Tests purchases in the simulated store. Players pay from a purse of play money, which is filled with enough for one
/// pack a week.
/// </summary>
public sealed class StoreTests : IDisposable
{
    private const string ProductId = "remove_ads_30";

    private readonly TempFolder folder = new();

    private static IAPService Store => Singleton.Of<IAPService>();

    /// <summary>The values that purchases change: the gems, the days without ads, and the number of purchases.</summary>
    private static (int Gems, int Days, int Purchases) Totals => (
        PlayerService.MoneyService.GetMoney(MoneyType.gem).GetValueInInteger(),
        (int)Math.Ceiling(Singleton.Of<AdsService>().GetRemoveAdRemainTime() / 86400.0),
        Singleton.Of<TrackingService>().GetIAPCount());

    public void Dispose() => folder.Dispose();

    [Fact]
    public void A_product_is_delivered_at_once_and_can_be_bought_again()
    {
        using var device = Start("one");
        var packIds = new List<int>();
        WorldMessenger.Sub<ShopSpecialPurchaseSuccess>(bought => packIds.Add(bought.PackId));
        Buy(device, ProductId);
        Assert.Equal((500, 30, 1), Totals);
        Buy(device, ProductId);
        Assert.Equal((1000, 60, 2), Totals);
        Assert.Equal([3, 3], packIds);
        Assert.True(PlayerService.ShopService.CanClaimFirstPurchase());
    }

    [Fact]
    public void The_purse_pays_for_one_pack_a_week_and_fills_up_to_its_limit()
    {
        using (var device = Start("one", isPurseEndless: false))
        {
            Buy(device, ProductId);
            Buy(device, ProductId);
            Assert.Equal((500, 30, 1), Totals);
            device.Now = device.Now.AddDays(6.9);
            Buy(device, ProductId);
            Assert.Equal(1, Totals.Purchases);
        }

        using (var device = Start("one", isPurseEndless: false))
        {
            // The purse is full: it reached its limit after twenty weeks.
            device.Now = device.Now.AddDays((7 * 500) + 1);
            for (var i = 0; i < 30; i++)
            {
                Buy(device, ProductId);
            }

            Assert.Equal(21, Totals.Purchases);
        }
    }

    [Fact]
    public void A_payment_that_cannot_be_saved_costs_and_delivers_nothing()
    {
        using var device = Start("one", isPurseEndless: false);
        device.RunWithSaving(4);
        device.Game.Storage.Flush();
        var journal = Path.Combine(folder, "one", "journal");
        File.Delete(journal);
        Directory.CreateDirectory(journal);
        Buy(device, ProductId);
        Assert.Equal((0, 0, 0), Totals);
        Directory.Delete(journal);
        Buy(device, ProductId);
        Assert.Equal((500, 30, 1), Totals);
    }

    [Theory]
    [InlineData(null, 11)]
    [InlineData("""[]""", 11)]
    [InlineData("""{"Open":[],"Purse":{"Money":0.01,"Filled":"2026-05-01T00:00:00Z"}}""", 10)]
    public void The_purse_has_the_money_of_every_week_since_the_first_day(string? ledger, int expectedPacks)
    {
        using (Start("one", isPurseEndless: false))
        {
        }

        if (ledger is not null)
        {
            using var storage = new Engine.Storage(Path.Combine(folder, "one"));
            storage.Write("store", System.Text.Encoding.UTF8.GetBytes(ledger));
        }

        using (Start("one", isPurseEndless: false, days: 30))
        {
        }

        using var device = Start("one", isPurseEndless: false, days: 70);
        for (var i = 0; i < 15; i++)
        {
            Buy(device, ProductId);
        }

        Assert.Equal(expectedPacks, Totals.Purchases);
    }

    [Theory]
    [InlineData(700)]
    [InlineData(-9000)]
    public void The_purse_fills_each_week_again_after_a_wrong_clock_is_corrected(int clockError)
    {
        using (Start("one", isPurseEndless: false))
        {
        }

        EmptyPurse(days: Math.Max(clockError, 0));
        using (Start("one", isPurseEndless: false, days: clockError))
        {
        }

        Assert.Equal(0, EmptyPurse(days: 1));
        Assert.Equal(1, EmptyPurse(days: 8));

        // Buys until the purse is empty, and returns how many packs that were.
        int EmptyPurse(int days)
        {
            using var device = Start("one", isPurseEndless: false, days: days);
            var purchasesBefore = Totals.Purchases;
            for (var i = 0; i < 22; i++)
            {
                Buy(device, ProductId);
            }

            return Totals.Purchases - purchasesBefore;
        }
    }

    [Fact]
    public void A_cancelled_or_declined_purchase_delivers_nothing_and_is_reported()
    {
        using (var device = Start("one", isBuying: false))
        {
            Buy(device, ProductId);
            device.Platform.StoreDialog = new FixedAnswerDialog(true);
            device.Platform.Faults.DeclinePayments = device.Platform.Faults.Offline = true;
            Buy(device, ProductId);
            Assert.Equal((0, 0, 0), Totals);
            device.Wait(Singleton.Of<PlayerSaveLoadService>().ForceSaveAll(ignoreIsCheating: true));
        }

        using (var device = Start("one"))
        {
            Buy(device, ProductId);
            Assert.Equal((500, 30, 1), Totals);
        }

        using var cloud = new SqliteConnection($"Data Source={Path.Combine(folder, "cloud", "cloud.db")};Pooling=False");
        cloud.Open();
        using var command = cloud.CreateCommand();
        command.CommandText = """
            SELECT group_concat(content ->> 'reason' || ' ' || (content ->> 'logic_code') || ' ' || (content ->> '_id' = id), ', ')
            FROM documents WHERE collection = 'iap_transaction' ORDER BY 1
            """;
        Assert.Equal(["PaymentDeclined 1 1", "UserCancelled 1 1"], ((string)command.ExecuteScalar()!).Split(", ").Order());
    }

    [Fact]
    public void A_payment_before_a_crash_is_delivered_exactly_once_at_the_next_start()
    {
        using (var device = Start("one", canDeliver: false))
        {
            Buy(device, ProductId);
            Assert.Equal((0, 0, 0), Totals);
            CopyAfterCrash("one", "paid");
        }

        using (var device = Start("paid", canDeliver: false))
        {
            var ledger = device.Game.Storage.Read("store", static content => content)!;
            Store.StartDelivering();
            Assert.Equal((500, 30, 1), Totals);

            // The product is delivered and saved, but the payment is not confirmed yet.
            device.RunWithSaving(3);
            CopyAfterCrash("paid", "unconfirmed");
            using var storage = new Engine.Storage(Path.Combine(folder, "unconfirmed"));
            storage.Write("store", ledger);
        }

        foreach (var folderName in (string[])["paid", "unconfirmed"])
        {
            using var device = Start(folderName);
            device.RunWithSaving(3);
            Assert.Equal((500, 30, 1), Totals);
            Buy(device, ProductId);
            Assert.Equal((1000, 60, 2), Totals);
        }
    }

    [Fact]
    public void A_delivered_product_can_be_bought_again_before_its_payment_is_confirmed()
    {
        using (var storage = new Engine.Storage(Path.Combine(folder, "one")))
        {
            storage.Write("store", System.Text.Encoding.UTF8.GetBytes(
                $$"""[{"Id":"a","ProductId":"{{ProductId}}","Date":"2026-01-01T00:00:00Z"}]"""));
        }

        using var device = Start("one", canDeliver: false);
        PlayerService.PaymentService.SetDelivered("a");
        Buy(device, ProductId);
        Store.StartDelivering();
        device.RunWithSaving(3);
        Assert.Equal((500, 30, 1), Totals);
    }

    [Fact]
    public void A_purchase_that_could_not_be_saved_is_delivered_at_the_next_start()
    {
        using (var device = Start("one"))
        {
            // From now on nothing is saved.
            device.Wait(Singleton.Of<PlayerSaveLoadService>().DeletePlayer());
            Buy(device, ProductId);
        }

        using var restartedDevice = Start("one");
        restartedDevice.RunWithSaving(3);
        Assert.Equal((500, 30, 1), Totals);
    }

    [Fact]
    public void The_latest_payment_is_remembered_after_any_number_of_others()
    {
        using var device = Start("one");
        Assert.All(Enumerable.Range(1, 200).Select(static number => $"t{number}"), static payment =>
        {
            PlayerService.PaymentService.SetDelivered(payment);
            Assert.True(PlayerService.PaymentService.IsDelivered(payment));
        });
    }

    [Fact]
    public void A_payment_for_an_undeliverable_product_stays_open()
    {
        var ledger = """[{"Id":"a","ProductId":"gems_0","Date":"2026-01-01T00:00:00Z"},{"Id":"b","ProductId":"retired_pack","Date":"2026-01-01T00:00:00Z"},{"Id":"c","ProductId":"gems_1","Date":"2026-01-01T00:00:00Z"}]"""u8.ToArray();
        using (var storage = new Engine.Storage(Path.Combine(folder, "one")))
        {
            storage.Write("store", ledger);
        }

        using (var device = Start("one"))
        {
            device.RunWithSaving(3);
            Assert.Equal((300, 0, 1), Totals);
        }

        using var storageAfter = new Engine.Storage(Path.Combine(folder, "one"));
        var openPayments = storageAfter.Read("store", static content => System.Text.Encoding.UTF8.GetString(content))!;
        Assert.Contains("gems_0", openPayments);
        Assert.Contains("retired_pack", openPayments);
        Assert.DoesNotContain("gems_1", openPayments);
    }

    [Fact]
    public void The_views_of_a_purchase_open_only_after_it_is_saved()
    {
        using (var device = Start("one"))
        {
            ReplaceHandler(static (id, grant) => grant(id), () =>
            {
                device.Game.Storage.Flush();
                CopyAfterCrash("one", "shown");
            });
            Buy(device, ProductId);
        }

        using var restartedDevice = Start("shown", canDeliver: false);
        Assert.Equal((500, 30, 1), Totals);
        Store.StartDelivering();
        restartedDevice.RunWithSaving(3);
        Assert.Equal((500, 30, 1), Totals);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_purchase_whose_handler_fails_is_delivered_at_the_next_start(bool isFailing)
    {
        using (var device = Start("one"))
        {
            var isShown = false;
            ReplaceHandler((_, _) => isFailing ? throw new InvalidOperationException() : false, () => isShown = true);
            Buy(device, ProductId);
            Assert.Equal((0, 0, 0), Totals);
            Assert.False(isShown);
        }

        using var restartedDevice = Start("one");
        restartedDevice.RunWithSaving(3);
        Assert.Equal((500, 30, 1), Totals);
    }

    [Fact]
    public void A_payment_delivered_by_an_older_version_is_not_delivered_again()
    {
        using var device = Start("one", canDeliver: false);
        var oldShopSave = new PlayerShopCollection { IsFirstPurchase = true };
        oldShopSave.DeliveredPaymentIds.Add("t1");
        Singleton.Of<PlayerSaveLoadService>().ShopCollection.SaveData(oldShopSave);
        var product = new StoreProduct(new ProductDefinition(ProductId, ProductId, 1), "$1", 1, "USD") { TransactionId = "t1" };
        Assert.True(IAPConfirmService.OnPurchaseSuccess(product));
        Assert.Equal((0, 0, 0), Totals);
        Assert.True(PlayerService.ShopService.CanClaimFirstPurchase());
    }

    [Fact]
    public void Event_packs_are_offered_exactly_during_their_sales()
    {
        using var device = Start("one");
        device.Wait(Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(loadShopBundle: true));
        var sales = Singleton.Of<ServerAdminLoadService>().BundleTimes;
        Assert.NotEmpty(sales);
        var shop = PlayerService.ShopService;
        var offeredTypes = new HashSet<PackType>();
        for (var day = 0; day < 366; day++)
        {
            device.Now = device.Now.AddDays(1);
            WorldMessenger.Pub(default(NewDayMessage));
            foreach (var pack in shop.GetShopBundlePacks()
                .Select(static pack => pack.PackData!).Where(static pack => pack.IsHaveTimeLimit()))
            {
                Assert.InRange(TimeService.CurrentTime, pack.GetStartTime(), pack.GetEndTime());
                offeredTypes.Add(pack.PackType);
            }
        }

        // Every event pack has its dates, and all dates belong to a pack.
        Assert.Equal(sales.Keys.Order(), offeredTypes.Order());
        Assert.DoesNotContain(
            shop.GetShopBundlePacks(), pack => pack.PackData!.IsEventPack && !offeredTypes.Contains(pack.PackData.PackType));
    }

    [Fact]
    public void A_sale_starts_when_its_dates_arrive_and_resets_its_limits_each_year()
    {
        using var device = Start("one", isOnline: false);
        var shop = PlayerService.ShopService;
        device.Now = new DateTime(2026, 12, 25, 12, 0, 0, DateTimeKind.Utc);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(LogicCode.SHOP_NOT_HAVE_PACK_DATA, Code());
        device.Wait(Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(loadShopBundle: true));
        Assert.Equal(LogicCode.SUCCESS, Code());
        Assert.True(shop.OnPurchaseShopBundles("event_christmas_1"));
        Assert.True(shop.OnPurchaseShopBundles("event_christmas_1"));
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(LogicCode.SHOP_PACK_BUY_REACH_LIMITED_NUMBER, Code());
        device.Now = device.Now.AddDays(365);
        WorldMessenger.Pub(default(NewDayMessage));
        Assert.Equal(LogicCode.SUCCESS, Code());

        int Code() => shop.CanPurchase("event_christmas_1").LogicCode;
    }

    [Fact]
    public void The_view_of_a_sale_closes_when_the_sale_ends()
    {
        using var device = Start("one");
        device.StartAsNewPlayer("en");
        device.Now = new DateTime(2026, 12, 31, 23, 59, 0, DateTimeKind.Utc);
        device.Wait(Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(loadShopBundle: true));
        var packs = PlayerService.ShopService.GetSalePacks(isChristmas: true);
        UIService.OpenActivityAsync(ActivityType.activity_christmas_pack_suggest, args: packs).Forget();
        device.RunSeconds(2);
        Assert.Equal(packs.Count, device.Nodes().OfType<ShopBundlePackElement>().Count());
        device.Sleep(packs[0].PackData!.GetEndTime() - TimeService.CurrentTime);
        device.RunSeconds(3);
        Assert.Equal(0, UIController.Activities.Count);
    }

    [Theory]
    [InlineData("mine")]
    [InlineData("world_land")]
    [InlineData("zodiac")]
    [InlineData("event_angry_giant")]
    [InlineData("auto_booster")]
    [InlineData("remove_ads")]
    public void A_permanent_pack_is_not_sold_again_after_the_shop_lost_its_data(string product)
    {
        using (var device = Start("one"))
        {
            PlayerService.QuestService.CheatMainQuest(120);
            Buy(device, product);
            Assert.Equal(1, Totals.Purchases);
        }

        File.Delete(Path.Combine(folder, "one", "player_shop.save"));
        File.Delete(Path.Combine(folder, "one", "player_shop.save.old"));
        using var restartedDevice = Start("one");
        Assert.False(Store.IsForSale(product));
    }

    [Theory]
    [InlineData("battle_pass")]
    [InlineData("event_christmas_1")]
    public void The_store_dialog_closes_when_the_product_is_no_longer_for_sale(string product)
    {
        using var device = Start("one", isBuying: null);
        device.StartAsNewPlayer("en");
        device.Now = new DateTime(2026, 12, 20, 12, 0, 0, DateTimeKind.Utc);
        device.Wait(Singleton.Of<ServerAdminLoadService>().OnOnlineLoadData(loadShopBundle: true));
        PlayerService.QuestService.CheatMainQuest(60);
        Assert.True(PlayerService.BattlePassService.IsOffered);
        Array.ForEach([.. Enumerable.Range(101, 8)], PlayerService.HeroService.OnEarnNewHero);
        Store.PurchasePack(product);
        device.RunSeconds(1);
        Assert.Equal(ActivityType.store_confirm, UIController.SystemViews.CurrentKey);
        device.Sleep(TimeSpan.FromDays(31));
        device.RunSeconds(1);
        Assert.Equal(0, UIController.SystemViews.Count);
        Assert.Contains(device.Labels(), static label => label.Text == "This is not for sale right now.");
    }

    /// <summary>
    /// Replaces the delivery of <see cref="ProductId"/>. <paramref name="onShown"/> is called when the view of the purchase
    /// opens.
    /// </summary>
    private static void ReplaceHandler(Func<string, Func<string, bool>, bool> grantInstead, Action onShown)
    {
        var handlers = Singleton.Of<ProductHandlers>().Entries;
        var index = handlers.FindIndex(static handler => handler.Type == IAPProductType.shop_special);
        var grant = handlers[index].Grant;
        handlers[index] = handlers[index] with
        {
            Grant = id =>
            {
                Store.ShowWhenSaved(onShown);
                return grantInstead(id, grant);
            },
        };
    }

    private static void Buy(TestHost device, string product)
    {
        Store.PurchasePack(product);

        // Time for three writes: the store's ledger, the player's data, and the ledger again.
        device.RunWithSaving(3);
    }

    private TestHost Start(
        string name, bool? isBuying = true, bool canDeliver = true, bool isPurseEndless = true, bool isOnline = true, int days = 0)
    {
        Directory.CreateDirectory(Path.Combine(folder, name));
        File.WriteAllText(Path.Combine(folder, name, "appsettings.local.json"), isPurseEndless ? """{"EndlessPurse": true}""" : "{}");
        var device = new TestHost(folder, name, new DateTime(2026, 5, 4, 12, 0, 0, DateTimeKind.Utc).AddDays(days));
        device.Wait(Singleton.Of<FirebaseService>().Initialize(haveInternet: true));
        device.Wait(Singleton.Of<LoginService>().Login(AuthMethod.LOGIN_GUEST, true));
        Assert.Equal(LogicCode.SUCCESS, device.Wait(
            Singleton.Of<PlayerSaveLoadService>().LoadDataAfterFinishLogin(isOnline)).LogicCode);
        Store.InitStorePurchasing();
        if (isBuying is { } answer)
        {
            device.Platform.StoreDialog = new FixedAnswerDialog(answer);
        }

        if (canDeliver)
        {
            Store.StartDelivering();
        }

        return device;
    }

    // Copies the files as they are now, as a killed game leaves them.
    private void CopyAfterCrash(string name, string copy)
    {
        Directory.CreateDirectory(Path.Combine(folder, copy));
        foreach (var file in Directory.GetFiles(Path.Combine(folder, name)))
        {
            File.Copy(file, Path.Combine(folder, copy, Path.GetFileName(file)));
        }
    }

    private sealed class FixedAnswerDialog(bool isBuying) : IStoreDialog
    {
        public Task<bool> Confirm(StoreProduct product, StorePurse? purse) => Task.FromResult(isBuying);

        public Task<int> AskStars() => Task.FromResult(0);
    }
}
