using GachaChest;
using Tracking;
using Trait;

namespace Workbench;

/// <summary>Every reusable piece of the game's views, to be looked at and tried.</summary>
public sealed class WidgetsSample : Box
{
    private static readonly TextStyle Heading = new() { Size = 26, Color = Palette.Muted };
    private static readonly BigNumber Huge = new(UnitType.C, 999.99);

    protected override Node Build() => new Box
    {
        Children =
        [
            new WindowArea { Fill = Palette.Back },
            new Column
            {
                Padding = (28, 20),
                Gap = 12,
                Children =
                [
                    Head("Rewards"),
                    Rewards(MoneyRewards(), 110),
                    Rewards(OtherRewards(), 110),
                    Head("Buttons"),
                    Buttons(),
                    Prices(),
                    AdButtons(),
                    Head("Currencies, countdowns, levels"),
                    Currencies(),
                    Countdowns(),
                    Levels(),
                    Head("Tabs and the menu, both to be tapped"),
                    Tabs(),
                    Menu(),
                ],
            },
        ],
    };

    private static Label Head(string text) => new(text, Heading) { Margin = (0, 6, 0, 0) };

    private static ModuleShowItemRewards Rewards(IReadOnlyList<ResourceItem> rewards, float size)
    {
        var row = new ModuleShowItemRewards { CellSize = size, Gap = 12 };
        row.InitData(rewards, isShowPreview: true);
        return row;
    }

    private static ResourceItem[] MoneyRewards() =>
    [
        .. Enum.GetValues<MoneyType>().Where(static money => money != MoneyType.none).Select(
            static money => new ResourceItem(ResourceType.money, (int)money, 3 * (int)Math.Pow(7, (int)money % 6))),
    ];

    private static ResourceItem[] OtherRewards() =>
    [
        new(ResourceType.money, (int)MoneyType.gold, Huge),
        new(ResourceType.gear_weapon, 1, 1),
        new(ResourceType.gear_weapon, 27, 12),
        new(ResourceType.gear_armor, 9, 1),
        new(ResourceType.pet, 14, 1),
        new(ResourceType.skill, 110, 3),
        new(ResourceType.ring, 3, 1),
        new(ResourceType.hero, 101, 1),
        new(ResourceType.hero, 106, 1),
        new(ResourceType.hero, 112, 1),
        new(ResourceType.gacha_chest, (int)GachaChestType.summon, 1),
        new(ResourceType.gacha_chest, (int)GachaChestType.large, 1),
        new(ResourceType.gacha_chest, (int)GachaChestType.mega, 1),
        new(ResourceType.gacha_chest, (int)GachaChestType.special, 1),
        new(ResourceType.auto_booster, 0, 1),
        new(ResourceType.remove_ads, 0, -1),
        new(ResourceType.all_dungeon_key, 0, 2),
        new(ResourceType.zodiac_star_random, 4, 1),
        new(ResourceType.random_trait, 0, 1),
        new(ResourceType.event_letter_letter, 3, 1),
        new(ResourceType.land, 2, 1),
        new(ResourceType.membership_daily_reward, 0, 1),
        new(ResourceType.mine_pack_increase_crystal, 0, 1),
        new(ResourceType.mini_game_chest, 1, 1),
    ];

    private static Row Buttons()
    {
        var claimable = new QuestButtonUI { Grow = 1, Height = 92 };
        claimable.SetData(true, static () => { });
        claimable.SetNoti(true);
        var early = new QuestButtonUI { Grow = 1, Height = 92 };
        early.SetData(false, static () => { });
        return new Row
        {
            Gap = 16,
            Children =
            [
                claimable,
                early,
                new ExpandButtonUI("icon_menu/arrow_down", "icon_menu/arrow_up"),
                new CloseModalButtonUI(),
                new SpentButtonUI(MoneyType.trait_key, Text(LocalizeConstant.RESET)) { Grow = 1.4f, Height = 92 },
            ],
        };
    }

    private static Row Prices()
    {
        var cheap = new SpentButtonHoldUI(MoneyType.gold) { Grow = 1, Height = 92 };
        cheap.SetData(new BigNumber(UnitType.A, 2.1), true);
        var dear = new SpentButtonUI(MoneyType.gold) { Grow = 1, Height = 92 };
        dear.SetData(Huge, false);
        var summon = new SpentButtonUI(MoneyType.gem, Text(LocalizeConstant.SUMMON, 35)) { Grow = 1, Height = 92, IsStacked = true };
        summon.SetData(300, true);
        var mine = new MineClaimButton { Grow = 1.4f, Height = 92 };
        mine.SetQuantity(320);
        return new Row { Gap = 16, Children = [cheap, dear, summon, mine] };
    }

    private static Row AdButtons()
    {
        var watch = new AdsButtonUI(ButtonLook.Gold, Text(LocalizeConstant.CLAIM)) { Grow = 1, Height = 92 };
        var left = new AdsButtonUI { Grow = 1, Height = 92 };
        left.SetData(1, 3, true);
        var none = new AdsButtonUI { Grow = 1, Height = 92 };
        none.SetData(3, 3, false);
        return new Row { Gap = 16, Children = [watch, left, none] };
    }

    private static Row Currencies()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.gold, Huge);
        PlayerService.MoneyService.SetMoney(MoneyType.gem, new BigNumber(UnitType.normal, 45_003_260));
        PlayerService.MoneyService.SetMoney(MoneyType.crystal, new BigNumber(UnitType.A, 1.6));
        return new Row
        {
            Gap = 16,
            Children =
            [
                new MainCurrencyUI(),
                new CurrencyMoneyIconUI(MoneyType.crystal),
                new Button(ButtonLook.Green)
                {
                    Size = 70,
                    Padding = (14, 10, 14, 18),
                    Children = [new Picture("icon_menu/plus")],
                    Repeat = ButtonHold.Pace,
                    Clicked = static () =>
                    {
                        PlayerService.MoneyService.AddMoney(MoneyType.gold, new BigNumber(UnitType.C, 1));
                        PlayerService.MoneyService.AddMoney(MoneyType.gem, 50);
                        PlayerService.MoneyService.SubMoney(MoneyType.crystal, new BigNumber(UnitType.normal, 35), SpendSource.none, "");
                    },
                },
            ],
        };
    }

    private static Row Countdowns()
    {
        var deals = new TimeRemainUI(hasClock: true);
        deals.SetData(new TimeSpan(5, 42, 10), text: Text(LocalizeConstant.TIME_REMAINING));
        var pass = new TimeRemainUI(hasClock: true);
        pass.SetData(new TimeSpan(24, 6, 12, 5), showDays: true);
        var boss = new TimeRemainUiGameTime();
        boss.SetData(TimeSpan.FromSeconds(16.5), warns: true);
        var spin = new AdsButtonRemainUI { Width = 250, Height = 92 };
        spin.SetData(1, 5, false, TimeSpan.FromMinutes(9.7), static () => { });
        return new Row { Gap = 30, Spread = true, Children = [deals, pass, boss, spin] };
    }

    private static Column Levels()
    {
        var hero = new ProcessLevelDetailUI();
        hero.SetData(42, 310, 500, isMaxLevel: false);
        var cards = new Row { Gap = 16 };
        foreach (var (copies, needed, isMax) in new[] { (3, 5, false), (4, 4, false), (1234567, 2000000, false), (0, 0, true) })
        {
            var bar = new ProcessLevelItemUI { Grow = 1 };
            bar.SetData(copies, needed, isMax);
            cards.Add(bar);
        }

        var peoples = new Row { Gap = 30 };
        foreach (var people in Enum.GetValues<TraitSynergy>())
        {
            var view = new ItemViewIconUI(people);
            view.SetData((int)people % 3);
            peoples.Add(view);
        }

        var inLine = peoples.Add(new InlineReward(62));
        inLine.InitData(new ResourceItem(ResourceType.money, (int)MoneyType.gem, 50), isShowPreview: true);
        var keys = peoples.Add(new ItemViewUI());
        keys.SetData(new ResourceItem(ResourceType.money, (int)MoneyType.dungeon_gem_key, 3));
        var ads = peoples.Add(new ItemViewUI("icon_menu/ad"));
        ads.SetData(2, active: true);
        return new Column { Gap = 16, Children = [hero, cards, peoples] };
    }

    private static Column Tabs()
    {
        ButtonHeroTabUI[] tabs =
        [
            new(SheetType.sheet_weapon, Text("feature_name_item")) { Width = 230 },
            new(SheetType.sheet_relic, Text("feature_name_relic")) { Width = 230 },
            new(SheetType.sheet_trait, Text("feature_name_trait")) { Width = 230 },
        ];
        foreach (var tab in tabs)
        {
            tab.SetOnClick(Open);
        }

        Open(tabs[0]);
        tabs[2].SetNoti(true);
        return new Column
        {
            Children =
            [
                new Row { Padding = (24, 0), Gap = 8, Align = Anchor.BottomLeft, Order = 1, Margin = (0, 0, 0, -12), Children = tabs },
                new Panel { Height = 104, Padding = (18, 18, 18, 0), Children = [Pages()] },
            ],
        };

        void Open(ButtonSheetUI opened)
        {
            foreach (var tab in tabs)
            {
                tab.SetStateButton(tab == opened);
            }
        }
    }

    private static PageSwitch Pages() => new(
        new SwitchPage(Text("feature_name_mastery"), new Node()),
        new SwitchPage(Text("ascension"), new Node()) { WhyClosed = static () => Text(LocalizeConstant.RESET) });

    private static Row Menu()
    {
        var menu = new Row { Height = 164, Background = "ui/bottom_menu", Align = Anchor.FillDown };
        List<ActivableToggler> togglers = [];
        foreach (var (sheet, icon, name) in new[]
        {
            (SheetType.sheet_hero, "hero", "change_hero"), (SheetType.sheet_item, "item", "item"),
            (SheetType.sheet_dungeon, "dungeon", "dungeon"), (SheetType.sheet_expedition, "expedition", "expedition"),
            (SheetType.sheet_shop, "shop", "shop"),
        })
        {
            var button = menu.Add(new MenuButtonUI(sheet, "icon_menu/" + icon, Text("feature_name_" + name)) { Grow = 1 });
            togglers.Add(new ActivableToggler(button, button));
        }

        new ActivableToggleGroupMainMenu(menu, togglers).OnClick(togglers[1]);
        return menu;
    }

    private static string Text(string key, params object[] args) => LocalizeService.GetLocalizedString(key, args);
}
