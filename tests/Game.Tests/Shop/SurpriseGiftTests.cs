namespace Game.Tests.Shell.Widgets;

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
        shop.OnActiveSurpriseGiftPack();
        Assert.True(gift());
        stage.Seconds(1805);
        Assert.False(gift());

        shop.OnActiveSurpriseGiftPack();
        Assert.True(gift());
        Assert.True(shop.OnPurchaseShopBundles("bundle_surprise"));
        Assert.False(gift());
    }
}
