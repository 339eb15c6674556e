using System.Text.RegularExpressions;
using Ads;
using Events;
using Gacha;
using Game.Tests.Player;
using QuestBase;
using ScreenNavigator;
using TimeManager;
using Tracking;

namespace Game.Tests.Interface;

/// <summary>
/// Players leave the game open for days, with any view on the screen. Each view has to follow by itself what happens
/// meanwhile.
/// </summary>
public sealed partial class OpenViewsTests : IDisposable
{
    private readonly TestHost host = new(now: new DateTime(2026, 5, 4, 23, 58, 0, DateTimeKind.Utc));

    public void Dispose() => host.Dispose();

    [Fact]
    public void Views_that_stay_open_over_midnight_show_the_new_day()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(700);
        PlayerService.EventService.CheatSeasons(30, Enum.GetValues<EventType>());
        host.Wait(PlayerService.InitializeServices());
        _ = SingleBehaviour.Of<TimeUpdateService>();
        UseUpAllLimits();

        var firstViews = OpenAll(Views.Keys.Where(static key => key is ModalType or SheetType && !char.IsDigit($"{key}"[0])));
        var openViews = OpenAll(firstViews.Keys);

        // Views that look different when opened for the second time are left out, such as those that show something once.
        var keys = openViews.Keys.Where(key => Describe(openViews[key]) == Describe(firstViews[key])).ToArray();
        Assert.True(keys.Length > 90);
        host.Now = host.Now.Date.AddDays(1).AddSeconds(-1);
        host.RunSeconds(3);
        var newViews = OpenAll(keys);
        Assert.DoesNotContain(keys, key => openViews[key].IsAlive && Describe(openViews[key]) != Describe(newViews[key]));
    }

    /// <summary>In a wide window, a sheet stays open beside the battle while the player gets rewards there.</summary>
    [Theory]
    [InlineData(SheetType.sheet_hero, SheetType.sheet_hero_infor)]
    [InlineData(SheetType.sheet_hero, SheetType.sheet_character)]
    [InlineData(SheetType.sheet_hero, SheetType.sheet_mastery)]
    [InlineData(SheetType.sheet_hero, SheetType.sheet_relic)]
    [InlineData(SheetType.sheet_hero, SheetType.sheet_trait)]
    [InlineData(SheetType.sheet_item, SheetType.sheet_equipment)]
    [InlineData(SheetType.sheet_item, SheetType.sheet_skill)]
    [InlineData(SheetType.sheet_item, SheetType.sheet_pet)]
    [InlineData(SheetType.sheet_dungeon, SheetType.sheet_dungeon_gold)]
    [InlineData(SheetType.sheet_shop, SheetType.sheet_summon)]
    public void Sheets_that_stay_open_show_new_rewards(SheetType sheet, SheetType tab)
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(150);
        host.Game.Canvas.Fit(1900, 1030);
        host.RunUntilEnded(UIController.Screens.Push(ScreenType.screen_main_menu, playAnimation: false));
        var menu = UIController.Screens.Current!.Find<SheetMainMenuController>()!;
        menu.GoToSheet(sheet, []);
        host.RunSeconds(1);
        host.Nodes().OfType<SheetCustomMenuBarController>().First(bar => bar.IsSheetTypeInThis(tab)).GoToSheet(tab, []);
        host.RunSeconds(1);
        Check(() => Give(ResourceType.skill, 105));
        Check(() => Give(ResourceType.pet, 5));
        Check(() => Give(ResourceType.gear_weapon, 5));
        Check(() => Give(ResourceType.gear_armor, 5));
        Check(() => Give(ResourceType.hero, 105));
        Check(static () => Array.ForEach(
            [.. Enum.GetValues<MoneyType>().Where(static money => money != MoneyType.none)],
            static money => PlayerService.MoneyService.AddMoney(money, 500)));
        Check(static () => Singleton.Of<AdsService>().OnAddNewRemoveAd(30));

        static void Give(ResourceType type, int id) =>
            ResourceService.Add(new ResourceItem(type, id, 4), EarnSource.main_quest, "", ResourceFromType.normal);

        // The sheet must look the same after it was closed and opened again.
        void Check(Action change)
        {
            change();
            host.RunSeconds(2);
            var shown = Describe(menu);
            menu.GoToSheet(sheet == SheetType.sheet_shop ? SheetType.sheet_hero : SheetType.sheet_shop, []);
            host.RunSeconds(0.5);
            menu.GoToSheet(sheet, []);
            host.RunSeconds(1);
            Assert.Equal(Describe(menu), shown);
        }
    }

    private static void UseUpAllLimits()
    {
        PlayerService.RouletteService.Spin();
        PlayerService.MailService.ReceiveAllMails();

        // Two loads of crystal are free each day.
        PlayerService.MinerService.ClaimIdleReward(static _ => { });
        PlayerService.MinerService.ClaimIdleReward(static _ => { });
        foreach (var pack in PlayerService.ShopService.GetShopLimitedPacks())
        {
            pack.NumberBought = pack.PackData!.LimitNumber;
        }

        foreach (var quest in PlayerService.QuestService.DailyQuestService.GetDailyQuests())
        {
            quest.ToQuestState(QuestState.done);
        }

        foreach (var ads in PlayerAction.DailyAds)
        {
            ads.WatchedCount = 9;
        }

        foreach (var kind in Enum.GetValues<GachaType>())
        {
            PlayerService.GachaService.GachaByAds(kind);
            for (var i = 0; i < 9; i++)
            {
                PlayerService.GachaService.GetAds(kind).CountWatchedAd();
            }
        }
    }

    private Dictionary<Enum, View> OpenAll(IEnumerable<Enum> keys)
    {
        var views = keys.ToDictionary(static key => key, Open);
        host.RunSeconds(2);
        return views;
    }

    private View Open(Enum key)
    {
        host.RunUntilEnded(UIController.Modals.WaitForTransition());
        var args = Views.Make(key).Samples is { Count: > 0 } samples ? samples[0].Arguments : [];
        if (key is SheetType sheet)
        {
            var container = host.Game.Interface.Add(new SheetContainer());
            host.RunUntilEnded(container.Show(sheet, playAnimation: false, args));
            return container.ActiveSheet!;
        }

        var openViews = UIController.Modals.Children.ToHashSet();
        host.RunUntilEnded(UIController.Modals.Push((ModalType)key, playAnimation: false, args: args));
        return UIController.Modals.Children.OfType<Modal>().First(view => !openViews.Contains(view));
    }

    // The texts and numbers without countdowns, and how many buttons are grey.
    private static string Describe(Node view) => string.Join('\n', TestHost.GetVisibleTree(view).Select(static node => node switch
    {
        Label label => label.Text,
        NumberLabel label => label.Text.ToString(),
        Button { IsGrey: true } => "grey",
        _ => "",
    }).Where(static text => text.Length > 0 && !Countdown().IsMatch(text)).Order());

    [GeneratedRegex(@"\d+ ?[dhms]\b|\d:\d\d")]
    private static partial Regex Countdown();
}
