using Direction.Message;
using Enemy;
using Events;
using Gameplay;
using Gameplay.Dungeon;
using Gameplay.Message;
using Gameplay.Mode;
using Gameplay.Mode.Campaign.Message;
using Gameplay.Mode.Dungeon;
using Gameplay.Mode.Message;
using MovableAds;
using PubSub.Scope;
using Ring;
using Skill;
using Utils;

namespace Game.Tests.Dungeons;

public sealed class DungeonViewTests : IDisposable
{
    private readonly TestHost host = new();

    public DungeonViewTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(21);
        Singleton.Of<GameplayModeController>().InitializeActive().Forget();
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.Click("Dungeons");
        host.RunSeconds(0.5);
    }

    private static ManagerModeBase Mode => ManagerModeBase.Instance!;

    public void Dispose() => host.Dispose();

    [Fact]
    public void After_a_win_the_tab_of_the_dungeon_shows_the_next_level()
    {
        Assert.True(IsShown("Level 1"));
        EnterGemDungeon();
        while (Mode.Countdown.IsRunning)
        {
            host.RunUntil(static () => Mode.AliveEnemies.Count > 0, 10);
            Mode.AliveEnemies.Values.First().CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        }

        host.RunSeconds(0.5);
        Assert.False(IsShown("Run away"));
        PlayerService.MembershipService.CheatDays(1);
        WaitForCampaign();
        Assert.True(IsShown("Level 2"));
        Assert.True(IsShown("1/2"));
        Assert.True(PlayerService.QuestService.IsCurrentMainQuestClaimable());
        Assert.Equal(ScreenType.screen_main_menu, UIController.Screens.CurrentKey);

        host.Click("Sweep");
        host.RunSeconds(0.5);
        Assert.True(IsShown("Finish this level once yourself first."));
    }

    [Fact]
    public void Without_keys_the_tab_offers_ads_and_then_a_modal_about_missing_keys()
    {
        EnterGemDungeon();
        host.Click("Run away");
        WaitForCampaign();
        Assert.True(IsShown("2/2"));
        PlayerService.MoneyService.SetMoney(MoneyType.dungeon_gem_key, BigNumber.Zero);
        Singleton.Of<Ads.AdsService>().OnAddNewRemoveAd(-1);
        for (var i = 0; i < 2; i++)
        {
            host.Click("Get a key");
            host.RunSeconds(0.5);
            Assert.True(IsShown("1/2"));
            PlayerService.MoneyService.SetMoney(MoneyType.dungeon_gem_key, BigNumber.Zero);
        }

        host.Click("Get a key");
        host.RunSeconds(0.5);
        Assert.True(IsShown("Out of keys"));
        host.RunUntilEnded(UIService.CloseModalAsync());

        // Without keys, members cannot sweep either.
        PlayerService.DungeonService.OnDungeonWin(GameplayMode.gem_dungeon, 1);
        PlayerService.DungeonService.SetSelectedDungeonLevel(GameplayMode.gem_dungeon, 1);
        PlayerService.MembershipService.CheatDays(1);
        WorldMessenger.Pub(default(ReloadSheetDungeonMessage));
        host.Click("Sweep");
        host.RunSeconds(0.5);
        Assert.True(IsShown("Out of keys"));
    }

    [Fact]
    public void Moving_chests_and_boss_banners_are_gone_after_a_dungeon()
    {
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(0.5);
        Assert.Equal(0, MovingViewCount);
        var sideButtonCount = host.Nodes().OfType<SideButtonUI>().Count();
        WorldMessenger.Pub(new MovableAdsData(12, new ResourceItem(ResourceType.money, (int)MoneyType.gem, 20)));
        WorldMessenger.Pub(new BigBossEnterMessage(EnemyType.b1));
        host.RunSeconds(1);
        Assert.Equal(2, MovingViewCount);
        Assert.Empty(host.Nodes().OfType<SideButtonUI>());

        var controller = Singleton.Of<GameplayModeController>();
        host.Wait(controller.OpenGameplayModeAsync(GameplayMode.gem_dungeon));
        host.RunSeconds(0.5);
        host.Wait(controller.OpenGameplayModeAsync(GameplayMode.campaign));
        host.RunSeconds(0.5);
        Assert.Equal((0, sideButtonCount), (MovingViewCount, host.Nodes().OfType<SideButtonUI>().Count()));
    }

    [Theory]
    [InlineData(ActivityType.activity_campaign_win)]
    [InlineData(ActivityType.activity_campaign_lose)]
    public void The_banner_of_a_boss_makes_room_for_the_result_of_a_short_fight(ActivityType result)
    {
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(0.5);
        WorldMessenger.Pub(new BigBossEnterMessage(EnemyType.b1));
        host.RunSeconds(1);
        Assert.Equal(1, MovingViewCount);
        UIService.OpenActivityAsync(result).Forget();
        host.RunSeconds(0.2);
        Assert.Equal(0, MovingViewCount);
    }

    [Fact]
    public void Queued_popups_wait_for_the_end_of_a_dungeon()
    {
        EnterGemDungeon();
        PopupQueue.Add(new QueuedPopup(PopupPriority.feature_news, "news", static () => UIService.OpenModalAsync(ModalType.modal_setting))
        {
            OpensAnywhere = true,
        });
        host.RunSeconds(3);
        Assert.Equal((true, 0), (Mode.Countdown.IsRunning, UIController.Modals.Count));
        host.Click("Run away");
        WaitForCampaign();
        host.RunSeconds(2);
        Assert.Equal(1, UIController.Modals.Count);
    }

    [Fact]
    public void Empty_skill_slots_do_not_open_the_skill_sheet_in_a_dungeon()
    {
        var openedItemCount = 0;
        WorldMessenger.Sub<GoToItemMessage>(_ => openedItemCount++);
        EnterGemDungeon();
        ClickEmptySlot();
        Assert.Equal(0, openedItemCount);
        host.Click("Run away");
        WaitForCampaign();
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(0.5);
        ClickEmptySlot();
        Assert.Equal(1, openedItemCount);

        void ClickEmptySlot() => host.Click(host.Nodes().OfType<UISkillElement>().First(
            static slot => slot.SkillId < 0 && PlayerService.SkillService.Skills.IsSlotUnlocked(1)).Center);
    }

    [Theory]
    [InlineData("No", GameplayMode.campaign)]
    [InlineData("Go", GameplayMode.gem_dungeon)]
    public void Leaving_a_big_boss_needs_a_confirmation(string answer, GameplayMode mode)
    {
        FightBigBoss();
        host.Click("Fight");
        host.RunSeconds(0.5);
        Assert.True(Mode.IsBigBossFight);
        host.Click(answer);
        host.RunSeconds(2);
        Assert.Equal((mode, mode == GameplayMode.campaign), (Mode.GameplayMode, Mode.IsBigBossFight));
    }

    [Theory]
    [InlineData(ModalType.modal_dungeon_ring_select_hero, "Enter", "No room for more rings.")]
    [InlineData(ModalType.modal_event_angry_giant, "Fight", "This needs the internet.")]
    public void No_confirmation_is_asked_if_the_other_mode_cannot_be_entered(ModalType modal, string button, string refusal)
    {
        PlayerService.EventService.CheatSeasons(7, EventType.event_angry_giant);
        for (var i = 0; i < RingConstant.RING_NUMBER_MAX; i++)
        {
            PlayerService.RingService.CheatForge(RarityEnum.common, 1);
        }

        FightBigBoss();
        host.RunUntilEnded(UIService.OpenModalAsync(modal));
        host.Platform.Faults.Offline = true;
        host.Click(button);
        host.RunSeconds(0.5);
        Assert.Equal((true, modal), (IsShown(refusal), UIController.Modals.CurrentKey));
    }

    [Fact]
    public void The_boss_bar_shows_the_average_health_of_all_enemies()
    {
        var dungeons = PlayerService.DungeonService;
        dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
        Assert.True(host.RunUntil(static () => Mode is ManagerModeDungeonRing { Step: RingDungeonStep.choose }, 10));
        var card = dungeons.RingRun!.RingDungeonCards[0];
        (card.CardEffectRarity, card.CardModeId) = (RingEffectRarity.D, 4);
        ((ManagerModeDungeonRing)Mode).ChooseCard(card);
        Assert.True(host.RunUntil(static () => Mode.AliveEnemies.Count == 3, 10));
        Mode.AliveEnemies.Values.First().CharacterStatsBridge.ChangeHealth(isAdd: false, new BigNumber(UnitType.Z, 1));
        host.RunSeconds(0.1);
        Assert.True(IsShown("67%"));
    }

    [Theory]
    [InlineData(GameplayMode.gold_dungeon)]
    [InlineData(GameplayMode.trait_dungeon)]
    [InlineData(GameplayMode.event_angry_giant)]
    public void The_boss_of_a_fight_has_a_health_bar(GameplayMode mode)
    {
        PlayerService.EventService.CheatSeasons(7, EventType.event_angry_giant);
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(mode));
        Assert.True(host.RunUntil(static () => Mode.AliveEnemies.Count > 0, 10));
        host.RunFrames();
        Assert.True(host.Nodes().OfType<UIBossHealth>().Single().Visible);
    }

    [Fact]
    public void Only_the_button_No_ends_an_unfinished_run()
    {
        var dungeons = PlayerService.DungeonService;
        dungeons.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        AskToContinue();
        UIService.CloseModal();
        host.RunSeconds(1);
        Assert.NotEqual(ModalType.modal_pop_up_dungeon_confirm, UIController.Modals.CurrentKey);
        Assert.NotNull(dungeons.RingRun);
        AskToContinue();
        host.Click("No");
        host.RunSeconds(1);
        Assert.Null(dungeons.RingRun);
        Assert.Single(PlayerService.RingService.GetAllRings());
        Assert.True(IsShown("You stop here. The ring is yours."));

        void AskToContinue()
        {
            host.RunUntilEnded(SheetDungeonRingUI.AskToContinue());
            host.RunSeconds(0.5);
            Assert.Equal(ModalType.modal_pop_up_dungeon_confirm, UIController.Modals.CurrentKey);
        }
    }

    [Fact]
    public void Repeated_clicks_on_giving_up_do_not_close_the_result()
    {
        PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        Singleton.Of<GameplayModeController>().OpenGameplayMode(GameplayMode.ring_dungeon);
        Assert.True(host.RunUntil(static () => Mode is ManagerModeDungeonRing { Step: RingDungeonStep.choose }, 10));
        host.RunSeconds(1);
        host.Click("Give up");
        host.RunSeconds(1);
        var okPosition = host.Labels().Last(static label => label.Text == "OK").Center;
        for (var i = 0; i < 4; i++)
        {
            host.Click(okPosition);
            host.RunSeconds(0.02);
        }

        host.RunSeconds(3);
        Assert.Equal(RingDungeonStep.result, ((ManagerModeDungeonRing)Mode).Step);
    }

    private int MovingViewCount => host.Nodes().Count(
        static node => node is MovableChest or Picture { Key: "ui/banner_boss", Parent: Node { Visible: true } });

    private bool IsShown(string text) =>
        host.Labels().Any(label => label.Text == text) || host.Nodes().OfType<NumberLabel>().Any(label => label.Text.SequenceEqual(text));

    private void FightBigBoss()
    {
        PlayerService.CampaignService.CheatState(10110);
        host.Wait(Singleton.Of<GameplayModeController>().OpenGameplayModeAsync(GameplayMode.campaign));
        host.RunSeconds(1);
        WorldMessenger.Pub<CampaignScope, ClickFightBossMessage>(default);
        Assert.True(host.RunUntil(static () => Mode.IsHaveBigBoss(), 10));
    }

    private void EnterGemDungeon()
    {
        host.Click("Fight");
        Assert.True(host.RunUntil(static () => Mode.GameplayMode == GameplayMode.gem_dungeon && Mode.Countdown.IsRunning, 10));
        host.RunSeconds(0.5);
    }

    private void WaitForCampaign()
    {
        Assert.True(host.RunUntil(static () => Mode.GameplayMode == GameplayMode.campaign, 5));
        host.RunSeconds(1);
    }
}
