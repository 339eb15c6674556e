using Gameplay;
using TimeManager;

namespace Game.Tests.Shop;

public sealed class SurpriseGiftTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_surprise_gift_is_offered_on_day_three_for_30_minutes_or_until_bought()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var isOffered = SideButtons.All.Single(static button => button.Place == SideButtonPlace.surprise_gift).IsOffered!;
        stage.Begin("en");
        Assert.False(isOffered());
        stage.Sleep(TimeSpan.FromDays(2));
        Assert.True(isOffered());

        var shop = PlayerService.ShopService;
        Assert.Equal(0, shop.GetSurpriseGiftPackRemainTime());
        shop.CheckActiveSurpriseGift();
        Assert.True(isOffered());
        stage.Seconds(10);
        stage.Game.Pause();
        stage.Seconds(3000);
        stage.Game.Resume();
        stage.Seconds(1000);
        Assert.InRange(shop.GetSurpriseGiftPackRemainTime(), 780, 800);
        stage.Seconds(805);
        shop.CheckActiveSurpriseGift();
        Assert.False(isOffered());

        shop.OnActiveSurpriseGiftPack();
        Assert.True(isOffered());
        Assert.True(shop.OnPurchaseShopBundles("bundle_surprise"));
        Assert.False(isOffered());
    }

    [Fact]
    public void The_surprise_gift_does_not_start_in_a_dungeon()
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
