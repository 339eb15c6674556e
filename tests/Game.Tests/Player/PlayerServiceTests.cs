using Messengers;

namespace Game.Tests.Player;

public sealed class PlayerServiceTests
{
    [Fact]
    public void Services_that_run_from_the_start_are_made_one_in_a_frame_and_only_once()
    {
        using var device = new Stage();
        var quests = PlayerService.QuestService;
        var before = Engine.Game.Current.Clock.Frame;

        device.Wait(PlayerService.InitializeServices());

        Assert.Same(quests, PlayerService.QuestService);
        Assert.InRange(Engine.Game.Current.Clock.Frame - before, 3, 40);
    }

    [Fact]
    public void Cheating_is_switched_and_told_each_time()
    {
        using var device = new Stage();
        var heard = new List<bool>();
        MessengerExtension.Sub(MessageId.cheat_status_change, _ => heard.Add(PlayerService.IsCheating));

        PlayerService.ChangeCheatStatus();
        PlayerService.ChangeCheatStatus();

        Assert.Equal([true, false], heard);
    }
}
