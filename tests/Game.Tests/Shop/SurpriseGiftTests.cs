using Gameplay;
using TimeManager;

namespace Game.Tests.Shop;

public sealed class SurpriseGiftTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_gift_comes_on_the_third_day_and_stays_for_half_an_hour_or_until_it_is_bought()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var gift = SideButtons.All.Single(static button => button.Place == SideButtonPlace.surprise_gift).IsOffered!;
        stage.Begin("en");
        Assert.False(gift());
        stage.Sleep(TimeSpan.FromDays(2));
        Assert.True(gift());

        var shop = PlayerService.ShopService;
        Assert.Equal(0, shop.GetSurpriseGiftPackRemainTime());
        shop.CheckActiveSurpriseGift();
        Assert.True(gift());
        stage.Seconds(10);
        stage.Game.Pause();
        stage.Seconds(3000);
        stage.Game.Resume();
        stage.Seconds(1000);
        Assert.InRange(shop.GetSurpriseGiftPackRemainTime(), 780, 800);
        stage.Seconds(805);
        shop.CheckActiveSurpriseGift();
        Assert.False(gift());

        shop.OnActiveSurpriseGiftPack();
        Assert.True(gift());
        Assert.True(shop.OnPurchaseShopBundles("bundle_surprise"));
        Assert.False(gift());
    }

    [Fact]
    public void Its_time_begins_when_the_player_can_see_it_and_in_no_dungeon()
    {
        stage.Begin("en");
        PlayerService.QuestService.CheatMainQuest(120);
        _ = SingleBehaviour.Of<TimeUpdateService>();
        var (shop, modes) = (PlayerService.ShopService, Singleton.Of<GameplayModeController>());
        stage.Wait(modes.InitializeActive());
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        stage.Wait(modes.OpenGameplayModeAsync(GameplayMode.ring_dungeon));
        stage.Sleep(TimeSpan.FromDays(2));
        stage.Seconds(3);
        Assert.Equal(0, shop.GetSurpriseGiftPackRemainTime());
        stage.Wait(modes.OpenGameplayModeAsync(GameplayMode.campaign));
        stage.Seconds(3);
        Assert.True(shop.GetSurpriseGiftPackRemainTime() > 0);
    }
}
