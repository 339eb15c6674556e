using Direction.Message;

namespace Game.Tests.Shell.MainMenu;

public sealed class GreetingTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<StartPopupTurn> shown = [];

    public GreetingTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        _ = StartPopups.All;
        foreach (var turn in Enum.GetValues<StartPopupTurn>().Reverse())
        {
            _ = new StartPopup(turn, async () =>
            {
                shown.Add(turn);
                await GameTask.NextFrame();
            });
        }
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Everything_due_greets_the_player_in_order_once_a_day()
    {
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        var screen = (ScreenMainMenu)UIController.Screens.Current!;
        var first = screen.CheckShowPopup(200);

        // Coming home meanwhile begins no second round.
        GoAndComeBack();
        stage.Finish(first);
        GoAndComeBack();
        Assert.Equal(Enum.GetValues<StartPopupTurn>(), shown);

        // Who is not at home when the day changes is greeted on the way back.
        shown.Clear();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(NewDayMessage));
        stage.Seconds(1);
        Assert.Empty(shown);
        GoAndComeBack();
        Assert.Equal(Enum.GetValues<StartPopupTurn>(), shown);
    }

    private void GoAndComeBack()
    {
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(CloseMainMenu));
        stage.Seconds(1);
    }
}
