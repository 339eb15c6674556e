using Direction.Message;

namespace Game.Tests.Home;

public sealed class GreetingTests : IDisposable
{
    private readonly Stage stage = new();
    private readonly List<StartPopupType> shown = [];

    public GreetingTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        Singleton.Of<StartPopups>().Entries.Clear();
        foreach (var type in Enum.GetValues<StartPopupType>().Reverse())
        {
            Singleton.Of<StartPopups>().Add(new StartPopup(type, () =>
            {
                shown.Add(type);
                return type == StartPopupType.event_login
                    ? throw new InvalidOperationException("This one fails.")
                    : UIService.OpenModalAsync(ModalType.modal_setting);
            }));
        }
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void Everything_due_greets_the_player_once_a_day_each_when_the_one_before_was_closed()
    {
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        stage.Finish(((ScreenMainMenu)UIController.Screens.Current!).CheckShowPopup(200));
        var all = Enum.GetValues<StartPopupType>();
        foreach (var type in all.Where(static type => type != StartPopupType.event_login))
        {
            stage.Seconds(1);
            Assert.Equal((type, 1), (shown[^1], UIController.Modals.Count));

            // Returning to the main screen meanwhile does not start the greetings again.
            GoAndComeBack();
            UIService.CloseModal();
        }

        stage.Seconds(1);
        GoAndComeBack();
        Assert.Equal(all, shown);

        // If the day changes while the player is elsewhere, the greeting comes when they return to the main screen.
        shown.Clear();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(NewDayMessage));
        stage.Seconds(1);
        Assert.Empty(shown);
        GoAndComeBack();
        Assert.Equal([all[0]], shown);
    }

    [Fact]
    public void What_opens_by_itself_comes_by_its_turn_and_never_twice_at_once()
    {
        List<string> came = [];
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        UIService.OpenModalAsync(ModalType.modal_setting).Forget();
        Wait(PopupPriority.prompt, "prompt");
        Wait(PopupPriority.start_popup, "greeting");
        Wait(PopupPriority.feature_news, "news");
        Wait(PopupPriority.start_popup, "second greeting");
        Wait(PopupPriority.start_popup, "greeting");
        stage.Seconds(1);
        Assert.Empty(came);

        // A tutorial keeps greetings and prompts waiting until it is over, even if it opens no window.
        var tutorial = new TaskCompletionSource();
        PopupQueue.Add(new QueuedPopup(PopupPriority.tutorial, "tutorial", () => tutorial.Task));
        UIService.CloseModal();

        // Nothing opens while a finger is down.
        stage.Game.Input.Down(new Vector2(540, 900));
        stage.Seconds(2);
        Assert.Empty(came);
        stage.Game.Input.Up(new Vector2(540, 900));
        stage.Seconds(2);
        Assert.Equal(["news"], came);
        tutorial.SetResult();
        stage.Seconds(1);
        Assert.Equal(["news", "greeting", "second greeting", "prompt"], came);

        void Wait(PopupPriority priority, string name) => PopupQueue.Add(new QueuedPopup(priority, name, () =>
        {
            came.Add(name);
            return Task.CompletedTask;
        }));
    }

    [Fact]
    public void A_greeting_comes_only_with_the_news_that_it_waits_for()
    {
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        var greeting = new StartPopup(StartPopupType.event_packs, () =>
        {
            shown.Add(StartPopupType.event_packs);
            return Task.CompletedTask;
        }).On<News>(static news => news.Number == 2);
        greeting.Listen();
        WorldMessenger.Pub(new News(1));
        stage.Seconds(1);
        Assert.Empty(shown);
        WorldMessenger.Pub(new News(2));
        stage.Seconds(1);
        Assert.Single(shown);
    }

    private void GoAndComeBack()
    {
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(CloseMainMenu));
        stage.Seconds(1);
    }

    private readonly record struct News(int Number);
}
