/*
 * Lets a TestHost's clock run to check when the surprise gift is offered and what ends it. The
 * side button's IsOffered tells whether it can be had, the shop's remaining time whether its
 * countdown runs. Each test has its own host.
 */
using Gameplay;
using TimeManager;

namespace Game.Tests.Shop;

public sealed class SurpriseGiftTests : IDisposable
{
    private readonly TestHost host = new();

    public void Dispose() => host.Dispose();

    [Fact]
    public void The_surprise_gift_is_offered_on_day_three_for_30_minutes_or_until_bought()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var isOffered = SideButtons.All.Single(static button => button.Place == SideButtonPlace.surprise_gift).IsOffered!;
        host.StartAsNewPlayer("en");
        Assert.False(isOffered());
        host.Sleep(TimeSpan.FromDays(2));
        Assert.True(isOffered());

        var shop = PlayerService.ShopService;
        // The gift is already offered here although its countdown has not begun, so no time is
        // left to show.
        Assert.Equal(0, shop.GetSurpriseGiftPackRemainTime());
        shop.CheckActiveSurpriseGift();
        Assert.True(isOffered());
        host.RunSeconds(10);
        host.Game.Pause();
        host.RunSeconds(3000);
        host.Game.Resume();
        host.RunSeconds(1000);
        // Of 1800 seconds, 10 and 1000 have been used, and the 3000 of the pause do not count:
        // about 790 are left.
        Assert.InRange(shop.GetSurpriseGiftPackRemainTime(), 780, 800);
        host.RunSeconds(805);
        shop.CheckActiveSurpriseGift();
        Assert.False(isOffered());

        // Starts the offer anew, so that the purchase and not the time ends it.
        shop.OnActiveSurpriseGiftPack();
        Assert.True(isOffered());
        Assert.True(shop.OnPurchaseShopBundles("bundle_surprise"));
        Assert.False(isOffered());
    }

    [Fact]
    public void The_surprise_gift_does_not_start_in_a_dungeon()
    {
        host.StartAsNewPlayer("en");
        PlayerService.QuestService.CheatMainQuest(120);
        _ = SingleBehaviour.Of<TimeUpdateService>();
        var (shop, modes) = (PlayerService.ShopService, Singleton.Of<GameplayModeController>());
        host.Wait(modes.InitializeActive());
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        PlayerService.DungeonService.OnEnterRingDungeon(heroPoint: 0, isSweep: false);
        host.Wait(modes.OpenGameplayModeAsync(GameplayMode.ring_dungeon));
        // Day three comes inside the dungeon, so the countdown must wait for the campaign.
        host.Sleep(TimeSpan.FromDays(2));
        host.RunSeconds(3);
        Assert.Equal(0, shop.GetSurpriseGiftPackRemainTime());
        host.Wait(modes.OpenGameplayModeAsync(GameplayMode.campaign));
        host.RunSeconds(3);
        Assert.True(shop.GetSurpriseGiftPackRemainTime() > 0);
    }
}
