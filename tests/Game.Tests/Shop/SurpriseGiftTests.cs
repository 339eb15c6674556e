namespace Game.Tests.Shell.Widgets;

public sealed class SurpriseGiftTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_gift_comes_on_the_third_day_and_stays_for_half_an_hour_or_until_it_is_bought()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var gift = stage.Game.Interface.Add(new UISurpriseGiftBtn());
        stage.Begin("en");
        Assert.False(IsThere());
        stage.Sleep(TimeSpan.FromDays(2));
        Assert.True(IsThere());

        var shop = PlayerService.ShopService;
        shop.OnActiveSurpriseGiftPack();
        Assert.True(IsThere());
        stage.Seconds(1805);
        Assert.False(IsThere());

        shop.OnActiveSurpriseGiftPack();
        Assert.True(IsThere());
        shop.OnPurchaseSurpriseGiftPackSuccess();
        Assert.False(gift.Find<BaseButtonUI>()!.Active);

        bool IsThere()
        {
            gift.Active = false;
            gift.Active = true;
            return gift.Find<BaseButtonUI>()!.Active;
        }
    }
}
