using Messengers;

namespace Game.Tests.Player;

public sealed class PlayerServiceTests
{
    [Fact]
    public void Eager_services_are_created_once_and_in_several_frames()
    {
        using var device = new TestHost();
        var quests = PlayerService.QuestService;
        var frameBefore = Engine.Game.Current.Clock.Frame;

        device.Wait(PlayerService.InitializeServices());

        Assert.Same(quests, PlayerService.QuestService);
        Assert.InRange(Engine.Game.Current.Clock.Frame - frameBefore, 3, 40);
    }

    [Fact]
    public void Switching_cheats_publishes_a_message()
    {
        using var device = new TestHost();
        var publishedStates = new List<bool>();
        MessengerExtension.Sub(MessageId.cheat_status_change, _ => publishedStates.Add(PlayerService.IsCheating));

        PlayerService.ChangeCheatStatus();
        PlayerService.ChangeCheatStatus();

        Assert.Equal([true, false], publishedStates);
    }
}
