using Ads;
using IAP;
using QuestBase;
using TimeManager;
using WorldLand;
using WorldLand.Message;

namespace Game.Tests.Places;

public sealed class WorldLandServiceTests : IDisposable
{
    private const int HeroHobrin = 101;
    private const int HeroTidabel = 103;

    private readonly TestHost host = new();

    public WorldLandServiceTests()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(90);
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
        _ = SingleBehaviour.Of<TimeUpdateService>();
        PlayerService.HeroService.OnEarnNewHero(HeroTidabel);
    }

    private static WorldLandService Lands => PlayerService.WorldLandService;

    private static PlayerWorldLandCollection SavedData => Singleton.Of<PlayerSaveLoadService>().WorldLandCollection.SnapshotFromDevice!;

    private static double IdleSoul => Lands.GetPlayerLand(1)!.IdleSoul.GetValueInDouble();

    private static double Soul => PlayerService.MoneyService.GetMoney(MoneyType.soul).GetValueInDouble();

    public void Dispose() => host.Dispose();

    /// <summary>
    /// Hobrin, who suits the first land, earns 1.2 soul a round there, and the land holds 1,440 rounds.
    /// </summary>
    [Theory]
    [InlineData(2, 0)]
    [InlineData(12.5, 2)]
    [InlineData(17.5, 3)]
    [InlineData(3600, 720)]
    [InlineData(100_000, 1440)]
    [InlineData(-3600, 0)]
    public void Time_away_earns_soul_in_whole_rounds_up_to_what_a_land_can_hold(double seconds, int rounds)
    {
        Lands.OnBindingHeroToLand(HeroHobrin, 1);
        host.Now = host.Now.AddSeconds(seconds);
        Lands.CalculateAddIdleSoulReward();
        Assert.Equal(rounds * 1.2, IdleSoul, 0.5);
        Assert.Equal(rounds == 1440, Lands.IsHaveAnyLandReachMaxIdleSoul());
    }

    [Fact]
    public void Soul_is_added_every_five_seconds()
    {
        Lands.OnBindingHeroToLand(HeroTidabel, 1);
        var messageCount = 0;
        WorldMessenger.Sub<LandUpdateIdleSoul>(() => messageCount++);
        host.RunSeconds(31);
        Assert.InRange(messageCount, 6, 7);
    }

    [Theory]
    [InlineData(1.04)]
    [InlineData(13)]
    public void An_hour_of_play_earns_as_much_soul_as_an_hour_away(double tickSeconds)
    {
        Lands.OnBindingHeroToLand(HeroHobrin, 1);
        var end = host.Now.AddHours(1);
        while (host.Now < end)
        {
            host.Now = host.Now.AddSeconds(tickSeconds);
            ((IUpdateRealTime)Lands).UpdateRealTime((float)tickSeconds);
        }

        Assert.InRange(IdleSoul / 1.2, 718, 722);
    }

    [Fact]
    public void The_ad_bonus_ends_in_time_also_while_the_game_is_closed()
    {
        Lands.OnBindingHeroToLand(HeroHobrin, 1);
        Lands.OnWatchAdGetBuff(static _ => { });
        Lands.OnWatchAdGetBuff(static _ => { });
        Lands.OnWatchAdGetBuff(isWatched => Assert.False(isWatched));
        Assert.Equal(LogicCode.WORLD_LAND_AD_REACHED_MAX_NUMBER, Lands.Ads.CheckCanWatch().LogicCode);

        host.Now = Lands.GetEndTimeAdBuff().AddHours(-0.5);
        Lands.CalculateAddIdleSoulReward();
        Lands.OnClaimIdleRewardAll();
        host.Now = host.Now.AddHours(1.5);
        Lands.CalculateAddIdleSoulReward();

        // Half an hour at 2.2 soul a round, then an hour at 1.2.
        Assert.Equal((360 * 2.2) + (720 * 1.2), IdleSoul, 5.0);
        host.Now = host.Now.AddHours(30);
        Lands.CalculateAddIdleSoulReward();
        Assert.Equal(1440 * 1.2, IdleSoul, 1.0);
    }

    [Fact]
    public void An_open_land_shows_what_it_earns_once_the_ad_bonus_has_ended()
    {
        Lands.OnBindingHeroToLand(HeroHobrin, 1);
        Lands.OnWatchAdGetBuff(static _ => { });
        host.Now = Lands.GetEndTimeAdBuff().AddSeconds(-5);
        host.RunUntilEnded(UIService.OpenModalAsync(ModalType.modal_land_detail, args: 1));
        Assert.True(IsShown("2.2"));

        host.RunSeconds(12);
        Assert.True(IsShown("1.2") && !IsShown("2.2"));

        bool IsShown(string number) => host.Nodes().OfType<NumberLabel>().Any(label => label.Text.ToString() == number);
    }

    [Fact]
    public void A_land_that_is_full_when_the_ad_bonus_ends_is_reported_as_changed_once()
    {
        Lands.OnBindingHeroToLand(HeroHobrin, 1);
        Lands.OnWatchAdGetBuff(static _ => { });
        host.Now = Lands.GetEndTimeAdBuff().AddHours(-1);
        Lands.CalculateAddIdleSoulReward();
        Lands.GetPlayerLand(1)!.IdleSoul = new BigNumber(UnitType.normal, 1000);
        host.Now = Lands.GetEndTimeAdBuff().AddSeconds(-1);
        Lands.CalculateAddIdleSoulReward();
        Assert.False(Lands.IsHaveAnyLandReachMaxIdleSoul());

        var isFullInMessages = new List<bool>();
        WorldMessenger.Sub<LandUpdateIdleSoul>(message =>
            isFullInMessages.Add(Lands.IsFull(Lands.GetPlayerLand(message.LandChanges.Single())!)));
        host.Now = host.Now.AddSeconds(5);
        Lands.CalculateAddIdleSoulReward();
        host.Now = host.Now.AddSeconds(5);
        Lands.CalculateAddIdleSoulReward();
        Assert.Equal([true], isFullInMessages);
    }

    [Fact]
    public void An_ad_bonus_that_began_with_a_wrong_clock_is_shortened()
    {
        TimeService.CheatTime = 400 * 24 * 3600;
        Lands.OnWatchAdGetBuff(static _ => { });
        TimeService.CheatTime = 0;
        Assert.InRange((Lands.GetEndTimeAdBuff() - TimeService.CurrentTime).TotalHours, 4, 16);
    }

    [Fact]
    public void A_hero_lives_on_one_land_and_two_heroes_can_swap_lands()
    {
        Lands.OnUnlockLand(2);
        Assert.Equal(
            [LogicCode.WORLD_LAND_HERO_IS_NOT_SELECTED, LogicCode.HERO_NOT_OWNED, LogicCode.WORLD_LAND_LAND_NOT_UNLOCKED_YET, 0, 0],
            new[] { (-1, 1), (110, 1), (HeroHobrin, 3), (HeroHobrin, 1), (HeroTidabel, 2) }.Select(
                static binding => Lands.OnBindingHeroToLand(binding.Item1, binding.Item2).LogicCode));

        Lands.OnBindingHeroToLand(HeroHobrin, 2, swapsHeroes: true);
        Assert.Equal((HeroTidabel, HeroHobrin), (Lands.GetPlayerLand(1)!.HeroBinding, Lands.GetPlayerLand(2)!.HeroBinding));
        Lands.OnBindingHeroToLand(HeroTidabel, 2);
        Assert.Equal((false, HeroTidabel), (Lands.GetPlayerLand(1)!.IsInhabited, Lands.GetPlayerLand(2)!.HeroBinding));
    }

    [Fact]
    public void Collected_soul_raises_the_world_level_up_to_the_last()
    {
        Assert.Equal(LogicCode.WORLD_LAND_NOT_HAVE_SOUL_TO_COLLECT, Lands.OnClaimIdleRewardAll().LogicCode);
        Lands.GetPlayerLand(1)!.IdleSoul = new BigNumber(UnitType.normal, 60_029);
        Assert.Equal(LogicCode.SUCCESS, Lands.OnClaimIdleRewardOneLand(1).LogicCode);
        Assert.Equal(
            (60_029, 0, 3, (2, 2650), 2), (Soul, IdleSoul, Lands.GetWorldLevel(), Lands.GetWorldExpByWorldMaxExp(), Lands.GetNewestLand()));

        Lands.GetPlayerLand(1)!.IdleSoul = new BigNumber(UnitType.Z, 1);
        Lands.OnClaimIdleRewardAll();
        Assert.Equal((36, true, 12), (Lands.GetWorldLevel(), Lands.IsWorldInMaxLevel(), Lands.GetNewestLand()));
        Assert.True(Lands.GetWorldExpByWorldMaxExp().Exp >= 0);
    }

    [Fact]
    public void Collecting_from_one_land_leaves_the_soul_of_other_lands()
    {
        Lands.OnUnlockLand(2);
        Lands.GetPlayerLand(1)!.IdleSoul = new BigNumber(UnitType.normal, 30);
        Lands.GetPlayerLand(2)!.IdleSoul = new BigNumber(UnitType.normal, 40);
        Lands.OnClaimIdleRewardOneLand(1);
        Assert.Equal((30, 0, 40), (Soul, IdleSoul, Lands.GetAllIdleSoul().GetValueInDouble()));
    }

    [Fact]
    public void World_land_quests_are_claimed_in_order_up_to_the_last()
    {
        Assert.Equal(LogicCode.WORLD_LAND_QUEST_IS_NOT_FINISH, Lands.ClaimWorldQuest().LogicCode);
        PlayerService.MoneyService.SetMoney(MoneyType.soul, new BigNumber(UnitType.normal, 300 + 600 + 900));
        Assert.Equal(
            [0, 0, 0, LogicCode.NOT_ENOUGH_RESOURCES], Enumerable.Range(0, 4).Select(static _ => Lands.OnEnhanceLand(1).LogicCode));
        Assert.Equal((0, QuestState.done_not_claim), (Soul, Lands.GetWorldQuest().QuestState));

        Lands.CheatUnlockAllLand();
        Assert.Equal(LogicCode.WORLD_LAND_LAND_REACHED_MAX_LEVEL, Lands.OnEnhanceLand(1).LogicCode);
        var claimedQuestCount = 0;
        while (Lands.ClaimWorldQuest().LogicCode == LogicCode.SUCCESS)
        {
            claimedQuestCount++;
        }

        Assert.Equal((72, null), (claimedQuestCount, Lands.GetWorldQuest().BaseQuest));
        Assert.Equal(LogicCode.WORLD_LAND_QUEST_IS_NOT_FINISH, Lands.ClaimWorldQuest().LogicCode);
    }

    /// <summary>
    /// Players buy the cheapest levels first. A quest for an expensive one holds back quests that they have done already.
    /// </summary>
    [Fact]
    public void World_land_quests_ask_for_the_cheapest_levels_first_until_they_come_to_the_next_land()
    {
        var quests = Enumerable.Range(1, 72).Select(static id => Lands.Config.GetWorldQuestData(id)!.QuestData)
            .Select(static quest => (
                Land: quest.TargetId, Price: Lands.Config.GetLandData(quest.TargetId)!.GetEnhanceCost(quest.RequireNumber).GetValueInDouble()))
            .ToArray();
        for (var i = 0; i < quests.Length; i++)
        {
            var newestLand = quests[..(i + 1)].Max(static quest => quest.Land);
            Assert.All(quests[i..].Where(quest => quest.Land <= newestLand), quest => Assert.True(quest.Price >= quests[i].Price));
        }
    }

    /// <summary>The quest asked for level 3 of a land when the player finished it, and asks for a higher level now.</summary>
    [Fact]
    public void A_finished_quest_stays_claimable_after_an_update_that_asks_for_more()
    {
        Lands.GetWorldQuest().InitData(questId: 9, questProgress: 3, QuestState.done_not_claim);
        Assert.True(Lands.GetWorldQuest().BaseQuest!.QuestData.RequireNumber > 3);
        Assert.Equal((LogicCode.SUCCESS, 10), (Lands.ClaimWorldQuest().LogicCode, Lands.GetWorldQuest().QuestId));
    }

    [Fact]
    public void The_world_land_pack_can_be_granted_only_once()
    {
        Lands.OnBindingHeroToLand(HeroTidabel, 1);
        Assert.True(Singleton.Of<IAPService>().GiftCodeIAPPack("world_land"));
        Assert.Equal(1.5, Lands.GetCurrentIdleSoulAddOfLand(1, 0, HeroTidabel).GetValueInDouble(), 0.01);
        Assert.Equal(2880, Lands.GetMaxStorage(BigNumber.One).GetValueInDouble(), 0.1);
        Assert.False(Singleton.Of<IAPService>().GiftCodeIAPPack("world_land"));
    }

    [Fact]
    public void Saved_world_land_data_is_the_same_after_writing_and_reading()
    {
        Lands.OnUnlockLand(2);
        Lands.OnBindingHeroToLand(HeroHobrin, 2);
        Lands.GetPlayerLand(2)!.IdleSoul = new BigNumber(UnitType.normal, 12.5);
        Lands.OnWatchAdGetBuff(static _ => { });
        Lands.OnReceiveWorldExp(300);
        var loadedData = SavedFields.Read<PlayerWorldLandCollection>(
            Platform.DocumentJson.Read(SavedFields.Write(SavedData, forDevice: false)));
        Assert.Equal(
            (1, 100, 1, HeroHobrin),
            (loadedData.WorldLevel, loadedData.WorldExp, loadedData.Ads.WatchedCount, loadedData.Lands[2].HeroBinding));
        Assert.Equal(
            (12.5, false, SavedData.AdBuff.End),
            (loadedData.Lands[2].IdleSoul.GetValueInDouble(), loadedData.Lands[1].IsInhabited, loadedData.AdBuff.End));
    }
}
