using UnlockFeature;
using UnlockFeature.Message;

namespace Game.Tests.Home;

public sealed class UnlockFeatureTests : IDisposable
{
    private const FeatureType FeatureWithTwoConditions = FeatureType.skill;
    private const FeatureType UnannouncedFeature = FeatureType.auto_skill;

    private readonly TestHost host = new();
    private readonly List<string> publishedFeatures = [];

    public UnlockFeatureTests()
    {
        host.StartAsNewPlayer("en");
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message => publishedFeatures.Add(string.Join(' ', message.FeatureTypes)));
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Feature_is_unlocked_once_all_its_conditions_are_met()
    {
        var service = new UnlockFeatureService(new UnlockFeatureConfigData(
        [
            new(FeatureWithTwoConditions, "", false, [new(UnlockConditionType.quest, 3), new(UnlockConditionType.campaign, 10102)]),
            new(UnannouncedFeature, "", false, []),
        ]));
        Assert.True(service.IsUnlocked(FeatureType.shop));
        Assert.True(service.IsUnlocked(UnannouncedFeature));
        Assert.Equal(new UnlockFeatureMessage(false, "Opens at quest 3."), service.GetUnlockFeatureData(FeatureWithTwoConditions));
        ClaimQuest(2);
        Assert.Equal(new UnlockFeatureMessage(false, "Opens after Normal 1-2."), service.GetUnlockFeatureData(FeatureWithTwoConditions));
        Assert.Empty(publishedFeatures);
        PlayerService.CampaignService.OnStageClear();
        Assert.Equal([$"{FeatureWithTwoConditions}"], publishedFeatures);
        Assert.Equal(new UnlockFeatureMessage(true, ""), service.GetUnlockFeatureData(FeatureWithTwoConditions));

        // Features that are already unlocked are not published again.
        ClaimQuest(3);
        PlayerService.CampaignService.OnStageClear();
        Assert.Single(publishedFeatures);
    }

    [Fact]
    public void Features_unlocked_together_are_published_together_and_one_is_presented()
    {
        _ = new UnlockFeatureService(new UnlockFeatureConfigData(
        [
            new(UnannouncedFeature, "", false, [new(UnlockConditionType.quest, 3)]),
            new(FeatureType.daily_quest, "", true, [new(UnlockConditionType.quest, 3)]),
            new(FeatureType.first_purchase, "", true, [new(UnlockConditionType.quest, 3)]),
        ]));
        ClaimQuest(2);
        host.RunSeconds(1);
        Assert.Equal(["auto_skill daily_quest first_purchase"], publishedFeatures);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.Contains(host.Labels(), static text => text.Text == "Daily quests are open. The valley has a list.");
    }

    [Fact]
    public void Features_that_moved_to_later_quests_stay_open_for_players_who_had_them()
    {
        var service = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(92);
        Assert.Equal((false, false), (service.IsUnlocked(FeatureType.ring_dungeon), service.IsUnlocked(FeatureType.event_letter)));
        publishedFeatures.Clear();

        LoadQuests("""{"current_main_quest":{"quest_id":92,"quest_progress":5,"quest_state":2}}"""u8.ToArray());
        Assert.Equal((true, true), (service.IsUnlocked(FeatureType.ring_dungeon), service.IsUnlocked(FeatureType.event_letter)));

        // Quest 93 unlocks the ring dungeon for other players. Quest 95 unlocked a slot for pets before.
        for (var quest = 92; quest < 95; quest++)
        {
            PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestBase.QuestState.done_not_claim);
            PlayerService.QuestService.ClaimMainQuest();
        }

        LoadQuests(SavedFields.Write(Singleton.Of<PlayerSaveLoadService>().QuestCollection.SnapshotFromDevice!, forDevice: true));
        Assert.Equal(95, PlayerService.QuestService.GetCurrentMainQuestId());
        Assert.Equal((true, false), (service.IsUnlocked(FeatureType.event_letter), service.IsUnlocked(FeatureType.pet_slot5)));
        Assert.Empty(publishedFeatures);

        static void LoadQuests(byte[] save)
        {
            Singleton.Of<PlayerSaveLoadService>().QuestCollection.SaveData(SavedFields.Read<Quest.PlayerQuestCollection>(Platform.DocumentJson.Read(save)));
            WorldMessenger.Pub(default(PlayerData.Message.SelectSnapshotFinish));
        }
    }

    [Fact]
    public void Features_of_hidden_events_are_not_presented_when_unlocked() => Assert.DoesNotContain(
        Singleton.Of<AssetLoad.LoadResourceService>().LoadCsv<UnlockFeatureConfigData>().Rows,
        static row => row.IsPresented &&
            EventEntrances.All.Any(entrance => entrance.IsHiddenWhileClosed && entrance.Feature == row.FeatureType));

    [Fact]
    public void Locked_button_shows_the_reason_and_unlocks_with_its_feature()
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(22);
        var clicks = 0;
        var lockButton = new UIUnlockFeature(FeatureType.daily_quest);
        var button = host.Game.Interface.Add(new BaseButtonUI(ButtonStyle.Blue, "Quests")
        {
            Width = 300,
            Height = 100,
            Anchor = Anchor.Middle,
            Clicked = () => clicks++,
            Children = [lockButton],
        });
        host.RunFrames(2);
        host.Click("Quests");
        host.RunSeconds(0.3);
        Assert.Equal(0, clicks);
        Assert.Contains(host.Labels(), static text => text.Text == "Opens at quest 23.");

        // If the button is hidden when its feature is unlocked, it is updated when it is shown again.
        button.Active = false;
        ClaimQuest(22);
        button.Active = true;
        UIController.Modals.Pop(playAnimation: false);
        host.RunSeconds(1);
        UIService.CloseModal(playAnimation: false);
        host.RunSeconds(1);
        host.Click("Quests");
        Assert.Equal((1, false), (clicks, lockButton.Visible));
        lockButton.ChangeFeatureType(FeatureType.roulette);
        Assert.True(lockButton.Visible);

        // The button stays locked when another feature is unlocked.
        WorldMessenger.Pub(new UnlockNewFeatureMessage([FeatureType.diary]));
        host.Click("Quests");
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void Tab_of_a_new_feature_appears_in_an_open_sheet()
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(46);
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        WorldMessenger.Pub(new global::Direction.Message.GoToItemMessage(SheetType.sheet_pet, -1));
        host.RunSeconds(1);
        Assert.DoesNotContain(host.Labels(), static text => text.Text == "Links");
        ClaimQuest(46);
        Assert.Contains(host.Labels(), static text => text.Text == "Links");
    }

    [Theory]
    [InlineData(26, SheetType.sheet_shop_special, "Perks")]
    [InlineData(102, SheetType.sheet_dungeon_gem, "Sweep")]
    [InlineData(102, SheetType.sheet_shop_special_feature, "Membership")]
    [InlineData(33, SheetType.sheet_shop_periodic_daily, "Key ring (0/2)")]
    [InlineData(60, SheetType.sheet_shop_periodic_daily, "Box of trait keys (0/2)")]
    public void Open_sheet_shows_what_a_quest_has_unlocked(int quest, SheetType sheet, string unlockedText)
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(quest);
        host.RunUntilEnded(host.Game.Interface.Add(new ScreenNavigator.SheetContainer()).Show(sheet));
        Assert.DoesNotContain(host.Labels(), text => text.Text == unlockedText);
        ClaimQuest(quest);
        Assert.Contains(host.Labels(), text => text.Text == unlockedText);
    }

    private static void ClaimQuest(int quest)
    {
        PlayerService.QuestService.CheatMainQuest(quest);
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestBase.QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
    }
}
