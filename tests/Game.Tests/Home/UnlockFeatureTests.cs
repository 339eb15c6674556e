using UnlockFeature;
using UnlockFeature.Message;

namespace Game.Tests.Home;

public sealed class UnlockFeatureTests : IDisposable
{
    private const FeatureType Both = FeatureType.skill;
    private const FeatureType Quiet = FeatureType.auto_skill;
    private const FeatureType Loud = FeatureType.x2_speed;

    private readonly Stage stage = new();
    private readonly List<string> told = [];

    public UnlockFeatureTests()
    {
        stage.Begin("en");
        WorldMessenger.Sub<UnlockNewFeatureMessage>(message => told.Add(string.Join(' ', message.FeatureTypes)));
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_feature_opens_when_the_last_of_its_conditions_is_met()
    {
        var gate = new UnlockFeatureService(new UnlockFeatureConfigData(
        [
            new(Both, "", false, [new(UnlockConditionType.quest, 3), new(UnlockConditionType.campaign, 10102)]),
            new(Quiet, "", false, []),
        ]));
        Assert.True(gate.IsUnlocked(FeatureType.shop));
        Assert.True(gate.IsUnlocked(Quiet));
        Assert.Equal(new UnlockFeatureMessage(false, "Opens at quest 3."), gate.GetUnlockFeatureData(Both));
        Claim(2);
        Assert.Equal(new UnlockFeatureMessage(false, "Opens after Normal 1-2."), gate.GetUnlockFeatureData(Both));
        Assert.Empty(told);
        PlayerService.CampaignService.OnStageClear();
        Assert.Equal([$"{Both}"], told);
        Assert.Equal(new UnlockFeatureMessage(true, ""), gate.GetUnlockFeatureData(Both));

        // Features that are open already are not reported again.
        Claim(3);
        PlayerService.CampaignService.OnStageClear();
        Assert.Single(told);
    }

    [Fact]
    public void Two_features_are_told_of_together_and_one_presents_itself()
    {
        _ = new UnlockFeatureService(new UnlockFeatureConfigData(
        [
            new(Quiet, "", false, [new(UnlockConditionType.quest, 3)]),
            new(FeatureType.daily_quest, "", true, [new(UnlockConditionType.quest, 3)]),
            new(FeatureType.first_purchase, "", true, [new(UnlockConditionType.quest, 3)]),
        ]));
        Claim(2);
        stage.Seconds(1);
        Assert.Equal(["auto_skill daily_quest first_purchase"], told);
        Assert.Equal(1, UIController.Modals.Count);
        Assert.Contains(stage.Texts(), static text => text.Text == "Daily quests are open. The valley has a list.");
    }

    [Fact]
    public void What_comes_as_a_surprise_does_not_present_itself_before() => Assert.DoesNotContain(
        Singleton.Of<AssetLoad.LoadResourceService>().LoadCsv<UnlockFeatureConfigData>().Rows,
        static row => row.UnlockedContent &&
            EventEntrances.All.Any(entrance => entrance.IsHiddenWhileClosed && entrance.Feature == row.FeatureType));

    [Fact]
    public void A_locked_button_says_why_and_opens_by_itself()
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(22);
        var taps = 0;
        var cover = new UIUnlockFeature(FeatureType.daily_quest);
        var button = stage.Game.Interface.Add(new BaseButtonUI(ButtonStyle.Blue, "Quests")
        {
            Width = 300,
            Height = 100,
            Anchor = Anchor.Middle,
            Clicked = () => taps++,
            Children = [cover],
        });
        stage.Frames(2);
        stage.Tap("Quests");
        stage.Seconds(0.3);
        Assert.Equal(0, taps);
        Assert.Contains(stage.Texts(), static text => text.Text == "Opens at quest 23.");

        // A button that is hidden when its feature opens is updated when it is shown again.
        button.Active = false;
        Claim(22);
        button.Active = true;
        UIController.Modals.Pop(playAnimation: false);
        stage.Seconds(1);
        UIService.CloseModal(playAnimation: false);
        stage.Seconds(1);
        stage.Tap("Quests");
        Assert.Equal((1, false), (taps, cover.Visible));
        cover.ChangeFeatureType(FeatureType.roulette);
        Assert.True(cover.Visible);
    }

    [Fact]
    public void A_page_that_opens_is_there_for_whoever_is_in_its_sheet()
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(46);
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        WorldMessenger.Pub(new global::Direction.Message.GoToItemMessage(SheetType.sheet_pet, -1));
        stage.Seconds(1);
        Assert.DoesNotContain(stage.Texts(), static text => text.Text == "Links");
        Claim(46);
        Assert.Contains(stage.Texts(), static text => text.Text == "Links");
    }

    [Theory]
    [InlineData(26, SheetType.sheet_shop_special, "Perks")]
    [InlineData(52, SheetType.sheet_dungeon_gem, "Sweep")]
    [InlineData(52, SheetType.sheet_shop_special_feature, "Membership")]
    [InlineData(60, SheetType.sheet_shop_periodic_daily, "Box of trait keys (0/2)")]
    public void What_a_quest_brings_is_there_for_whoever_is_in_its_sheet(int quest, SheetType sheet, string news)
    {
        _ = Singleton.Of<UnlockFeatureService>();
        PlayerService.QuestService.CheatMainQuest(quest);
        stage.Finish(stage.Game.Interface.Add(new ScreenNavigator.SheetContainer()).Show(sheet));
        Assert.DoesNotContain(stage.Texts(), text => text.Text == news);
        Claim(quest);
        Assert.Contains(stage.Texts(), text => text.Text == news);
    }

    private static void Claim(int quest)
    {
        PlayerService.QuestService.CheatMainQuest(quest);
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestBase.QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
    }
}
