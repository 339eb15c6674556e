using AssetLoad;
using Character;
using Direction;
using Direction.Message;
using Events;
using Gameplay;
using Gameplay.Mode;
using Quest;
using QuestBase;

namespace Game.Tests.Home;

public sealed class DirectionTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<object> messages = [];

    public DirectionTests()
    {
        host.StartAsNewPlayer("en");
        WorldMessenger.Sub<GoToShopMessage>(message => messages.Add(message));
        WorldMessenger.Sub<GotoDungeonMessage>(message => messages.Add(message));
        WorldMessenger.Sub<GoToItemMessage>(message => messages.Add(message));
        WorldMessenger.Sub<GoToEnhanceMessage>(message => messages.Add(message));
        WorldMessenger.Sub<GoToMenuSheet>(message => messages.Add(message));
        WorldMessenger.Sub<GotoHeroMessage>(message => messages.Add(message));
    }

    public static TheoryData<QuestType, QuestTarget, int, DirectionType, object> Quests => new()
    {
        {
            QuestType.enhance, QuestTarget.stat, (int)StatType.health, DirectionType.enhance_stat,
            new GoToEnhanceMessage((int)StatType.health)
        },
        { QuestType.summon, QuestTarget.pet, 0, DirectionType.summon, new GoToShopMessage(SheetType.sheet_summon, 2) },
        {
            QuestType.summon_event, QuestTarget.none, 0, DirectionType.summon,
            new GoToShopMessage(SheetType.sheet_summon, -1)
        },
        {
            QuestType.clear_any_mode, QuestTarget.dungeon_gold, 0, DirectionType.dungeon,
            new GotoDungeonMessage(SheetType.sheet_dungeon_gold, 26)
        },
        {
            QuestType.try_any_mode, QuestTarget.dungeon_ring, 0, DirectionType.dungeon,
            new GotoDungeonMessage(SheetType.sheet_dungeon_ring, 30)
        },
        {
            QuestType.enhance, QuestTarget.hero_level, 0, DirectionType.none,
            new GotoHeroMessage(SheetType.sheet_character, -1)
        },
        {
            QuestType.earn_currency, QuestTarget.relic, 0, DirectionType.none,
            new GotoDungeonMessage(SheetType.sheet_dungeon_relic, (int)SheetType.sheet_dungeon_relic)
        },
        {
            QuestType.earn_currency, QuestTarget.money, (int)MoneyType.elder_stone, DirectionType.dungeon,
            new GotoDungeonMessage(SheetType.sheet_dungeon_trait, (int)SheetType.sheet_dungeon_trait)
        },
        { QuestType.dismantle_item, QuestTarget.ring, 0, DirectionType.none, new GoToItemMessage(SheetType.sheet_ring, -1) },
    };

    private static bool IsInLands => ManagerModeBase.Instance?.GameplayMode == GameplayMode.world_land;

    public void Dispose() => host.Dispose();

    [Theory]
    [MemberData(nameof(Quests))]
    public void Quest_opens_its_view_or_says_what_unlocks_it(
        QuestType type, QuestTarget target, int id, DirectionType direction, object expected)
    {
        var quest = new QuestDataConfig(1, new QuestData(type, target, id, 1), [], direction);
        Assert.True(DirectionService.HasView(quest));
        PlayerService.QuestService.CheatMainQuest(1);
        if (direction != DirectionType.enhance_stat)
        {
            Singleton.Of<DirectionService>().QuestGotoFeature(quest);
            host.RunFrames(2);
            Assert.Empty(messages);
            Assert.Contains(host.Labels(), static text => text.Text.StartsWith("Opens at quest "));
        }

        PlayerService.QuestService.CheatMainQuest(120);
        Singleton.Of<DirectionService>().QuestGotoFeature(quest);
        Assert.Equal([expected], messages);
    }

    [Theory]
    [InlineData(QuestType.earn_currency, QuestTarget.relic, MoneyType.relic, SheetType.sheet_relic, SheetType.sheet_dungeon_relic)]
    [InlineData(QuestType.use_currency, QuestTarget.money, MoneyType.relic, SheetType.sheet_relic, SheetType.sheet_dungeon_relic)]
    [InlineData(QuestType.use_currency, QuestTarget.money, MoneyType.trait_key, SheetType.sheet_trait, SheetType.sheet_dungeon_trait)]
    public void Quest_leads_to_the_source_of_its_currency_if_the_player_has_too_little(
        QuestType type, QuestTarget target, MoneyType money, SheetType useSheet, SheetType sourceSheet)
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var quest = new QuestDataConfig(1, new QuestData(type, target, (int)money, 100), [], DirectionType.none);
        PlayerService.MoneyService.SetMoney(money, new BigNumber(UnitType.normal, 4));
        Singleton.Of<DirectionService>().QuestGotoFeature(quest);
        PlayerService.MoneyService.AddMoney(money, 100_000);
        Singleton.Of<DirectionService>().QuestGotoFeature(quest);
        Assert.Equal([new GotoDungeonMessage(sourceSheet, (int)sourceSheet), new GotoHeroMessage(useSheet, -1)], messages);
    }

    [Fact]
    public void Every_direction_opens_its_view()
    {
        var views = new Dictionary<DirectionType, Enum>
        {
            [DirectionType.summon] = SheetType.sheet_summon,
            [DirectionType.dungeon] = SheetType.sheet_dungeon_gem,
            [DirectionType.alchemy] = ModalType.modal_alchemy,
            [DirectionType.tower] = ModalType.modal_mini_game,
            [DirectionType.skill] = SheetType.sheet_skill,
            [DirectionType.pet] = SheetType.sheet_pet,
            [DirectionType.battle_pass] = ModalType.modal_battle_pass,
            [DirectionType.shop_special] = SheetType.sheet_shop_special,
            [DirectionType.shop_bundle] = SheetType.sheet_shop_bundles,
            [DirectionType.first_purchase] = ActivityType.activity_first_purchase,
            [DirectionType.mine_market] = ModalType.modal_mine,
            [DirectionType.shop_limited] = SheetType.sheet_shop_periodic,
            [DirectionType.first_ad_bonus] = ActivityType.activity_first_ad_bonus,
            [DirectionType.weapon] = SheetType.sheet_weapon,
            [DirectionType.armor] = SheetType.sheet_armor,
            [DirectionType.ring] = SheetType.sheet_ring,
        };
        OpenMainScreen();
        Assert.All(views, entry =>
        {
            Singleton.Of<DirectionService>().GotoFeature(entry.Key, -1);
            host.RunSeconds(1);
            Assert.Contains(host.Nodes(), node => node.Visible && node.Name == $"{entry.Value}");
            CloseAllViews();
        });
    }

    [Fact]
    public void Every_main_quest_with_a_view_opens_one()
    {
        OpenMainScreen();
        PlayerService.EventService.CheatSeasons(7, EventType.event_angry_giant);
        var quests = Singleton.Of<LoadResourceService>().LoadCsv<MainQuestDataConfig>().Quests
            .Where(DirectionService.HasView).DistinctBy(static quest => quest.QuestData with { RequireNumber = 0 });
        Assert.All(quests, quest =>
        {
            Singleton.Of<DirectionService>().QuestGotoFeature(quest);
            host.RunSeconds(1);
            Assert.True(quest.QuestData.QuestType == QuestType.world_land_level_reach
                ? IsInLands
                : !UIService.IsInMainMenu || UIController.Modals.Count > 0 || host.Nodes().OfType<EnhanceStatsManager>().Single().IsOpen);
            CloseAllViews();
        });
    }

    [Fact]
    public void Quests_to_defeat_enemies_have_no_view() => Assert.False(DirectionService.HasView(new QuestDataConfig(
        1, new QuestData(QuestType.defeat_enemy, QuestTarget.enemy_campaign, 0, 1), [], DirectionType.none)));

    [Fact]
    public void Guardian_shop_says_why_the_Angry_Giant_event_is_closed()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        Singleton.Of<DirectionService>().GotoFeature(DirectionType.guardian_shop, -1);
        host.RunFrames(2);
        var reason = Text("logic_code_99");
        Assert.Contains(host.Labels(), text => text.Text == reason);
        Assert.Equal(0, UIController.Modals.Count);
    }

    private void OpenMainScreen()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        CloseAllViews();
    }

    private void CloseAllViews()
    {
        if (IsInLands)
        {
            host.RunUntilEnded(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign));
        }

        UIService.CloseAllModals();
        UIService.CloseActivityAsync(ActivityType.activity_first_purchase, playAnimation: false).Forget();
        UIService.CloseActivityAsync(ActivityType.activity_first_ad_bonus, playAnimation: false).Forget();
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(1);
        Assert.Equal((true, 0), (UIService.IsInMainMenu, UIController.Modals.Count));
    }
}
