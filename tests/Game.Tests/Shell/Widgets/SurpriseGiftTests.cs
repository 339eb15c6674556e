using PlayerData;
using PubSub;
using Shop.Message;
using TimeManager;
using UI;
using Xunit;

namespace Game.Tests.Shell.Widgets;

public sealed class SurpriseGiftTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_gift_is_there_only_while_it_is_offered()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        var gift = stage.Game.Interface.Add(new UISurpriseGiftBtn());
        var icon = gift.Find<BaseButtonUI>()!;
        Assert.False(icon.Active);
        PlayerService.ShopService.SurpriseGiftEnd = TimeService.CurrentTime.AddSeconds(20);
        gift.Active = false;
        gift.Active = true;
        Assert.True(icon.Active);
        stage.Seconds(22);
        Assert.False(icon.Active);

        PlayerService.ShopService.SurpriseGiftEnd = TimeService.CurrentTime.AddSeconds(20);
        WorldMessenger.Pub(default(ClaimSurpriseGift));
        Assert.True(icon.Active);
    }
}
