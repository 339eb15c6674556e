using Ads;
using Events;
using Gacha;
using GachaChest;
using Gameplay;
using Quest;
using QuestBase;

namespace Game.Tests.Player;

/// <summary>Tests that players receive the rewards that they were shown.</summary>
public sealed class RewardGrantTests : IDisposable
{
    private readonly TestHost device = new();

    public RewardGrantTests()
    {
        device.StartAsNewPlayer("en");
        device.Wait(PlayerService.InitializeServices());
        PlayerService.QuestService.CheatMainQuest(150);
        Singleton.Of<AdsService>().OnAddNewRemoveAd(-1);
    }

    private static DailyQuestService DailyQuests => PlayerService.QuestService.DailyQuestService;

    public void Dispose() => device.Dispose();

    [Fact]
    public void Watching_an_ad_grants_its_reward()
    {
        PlayerService.MoneyService.SetMoney(MoneyType.zodiac_ticket, BigNumber.Zero);
        CheckGranted(OneOf(MoneyType.mini_game_torch), static () => PlayerService.MiniGameService.HandleOnWatchAds(static _ => { }));
        CheckGranted(OneOf(MoneyType.exp_shard), static () => PlayerService.HeroService.HandleOnWatchAd(static _ => { }));
        CheckGranted(OneOf(MoneyType.zodiac_ticket), static () => PlayerService.ZodiacService.OnWatchAdGetTicket());
    }

    [Fact]
    public void Claiming_a_quest_grants_the_reward_shown()
    {
        var quest = DailyQuests.GetDailyQuests().First(static quest => !DailyQuests.IsDailyQuestAd(quest.QuestId));
        quest.ToQuestState(QuestState.done_not_claim);
        CheckGranted(DailyQuests.GetQuestReward(quest.QuestId)[0], static () => DailyQuests.ClaimAllQuest());

        var lands = PlayerService.WorldLandService;
        var worldQuest = lands.GetWorldQuest();
        worldQuest.QuestProgress = worldQuest.BaseQuest!.QuestData.RequireNumber;
        CheckGranted(lands.Config.GetWorldQuestData(worldQuest.QuestId)!.Reward, () => lands.ClaimWorldQuest());
    }

    [Fact]
    public void Each_world_land_ad_extends_the_bonus()
    {
        var lands = PlayerService.WorldLandService;
        lands.OnWatchAdGetBuff(static _ => { });
        var firstEnd = lands.GetEndTimeAdBuff();
        lands.OnWatchAdGetBuff(static _ => { });
        Assert.Equal(firstEnd.AddSeconds(lands.Config.AdConfig.TimePerAd), lands.GetEndTimeAdBuff());
    }

    [Fact]
    public void Rewards_shown_to_the_player_are_granted()
    {
        Array.ForEach(Enum.GetValues<MoneyType>(), static type => PlayerService.MoneyService.SetMoney(type, BigNumber.Zero));
        PlayerService.EventService.CheatSeasons(7, EventType.event_summon, EventType.event_letter);

        PlayerService.GachaService.AddUnknownChest(new ResourceItem(ResourceType.gacha_chest, (int)GachaChestType.summon, 1));
        CheckGranted(Singleton.Of<GachaChestService>().OpenKnownChests().Rewards);
        Assert.True(PlayerService.HeroService.IsHeroOwned(Singleton.Of<AdsService>().ClaimFirstAdBonus().ResourceId));
        var fruitEvent = PlayerService.EventService.EventSummonService;
        WorldMessenger.Pub(new GachaMessage(GachaType.pet, 35));
        CheckGranted(fruitEvent.ExchangeSummonToFruit(1));
        var rewards = PlayerService.DungeonService.OnDungeonWin(GameplayMode.gold_dungeon, 1);
        Assert.Contains(rewards, static reward => reward.ResourceType == ResourceType.event_letter_letter);
        CheckGranted(rewards);
    }

    private static ResourceItem OneOf(MoneyType type) => new(ResourceType.money, (int)type, 1);

    private static void CheckGranted(ResourceItem reward, Action grant)
    {
        var amountBefore = ResourceService.GetRemainValue(reward.ResourceType, reward.ResourceId);
        grant();
        Assert.True(ResourceService.GetRemainValue(reward.ResourceType, reward.ResourceId) > amountBefore, $"{reward}");
    }

    private static void CheckGranted(IReadOnlyList<ResourceItem> shownRewards)
    {
        Assert.NotEmpty(shownRewards);
        Assert.All(shownRewards, static reward => Assert.True(
            ResourceService.GetRemainValue(reward.ResourceType, reward.ResourceId) >= reward.ResourceBigNumber.GetValueInDouble(),
            $"{reward}"));
    }
}
