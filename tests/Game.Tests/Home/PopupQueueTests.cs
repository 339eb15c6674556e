using Direction.Message;

namespace Game.Tests.Home;

public sealed class PopupQueueTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly List<StartPopupType> shownPopups = [];

    public PopupQueueTests()
    {
        PlayerService.QuestService.CheatMainQuest(120);
        Singleton.Of<StartPopups>().Entries.Clear();
        foreach (var type in Enum.GetValues<StartPopupType>().Reverse())
        {
            Singleton.Of<StartPopups>().Add(new StartPopup(type, () =>
            {
                shownPopups.Add(type);
                return type == StartPopupType.event_login
                    ? throw new InvalidOperationException("This one fails.")
                    : UIService.OpenModalAsync(ModalType.modal_setting);
            }));
        }
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Start_popups_open_one_after_another_once_a_day()
    {
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        host.RunUntilEnded(((ScreenMainMenu)UIController.Screens.Current!).CheckShowPopup(200));
        var allTypes = Enum.GetValues<StartPopupType>();
        foreach (var type in allTypes.Where(static type => type != StartPopupType.event_login))
        {
            host.RunSeconds(1);
            Assert.Equal((type, 1), (shownPopups[^1], UIController.Modals.Count));

            // Returning to the main screen meanwhile does not queue the start popups again.
            OpenAndCloseSheet();
            UIService.CloseModal();
        }

        host.RunSeconds(1);
        OpenAndCloseSheet();
        Assert.Equal(allTypes, shownPopups);

        // If the day changes while a sheet is open, the start popups open after it has closed.
        shownPopups.Clear();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(NewDayMessage));
        host.RunSeconds(1);
        Assert.Empty(shownPopups);
        OpenAndCloseSheet();
        Assert.Equal([allTypes[0]], shownPopups);
    }

    [Fact]
    public void Popups_open_in_the_order_of_their_priority_and_only_once()
    {
        List<string> openedPopups = [];
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        UIService.OpenModalAsync(ModalType.modal_setting).Forget();
        Enqueue(PopupPriority.prompt, "prompt");
        Enqueue(PopupPriority.start_popup, "start");
        Enqueue(PopupPriority.feature_news, "feature");
        Enqueue(PopupPriority.start_popup, "second start");
        Enqueue(PopupPriority.start_popup, "start");
        host.RunSeconds(1);
        Assert.Empty(openedPopups);

        // A tutorial delays start popups and prompts until it is over, even if it opens no view.
        var tutorial = new TaskCompletionSource();
        PopupQueue.Add(new QueuedPopup(PopupPriority.tutorial, "tutorial", () => tutorial.Task));
        UIService.CloseModal();

        // No popup opens during a press.
        host.Game.Input.Down(new Vector2(540, 900));
        host.RunSeconds(2);
        Assert.Empty(openedPopups);
        host.Game.Input.Up(new Vector2(540, 900));
        host.RunSeconds(2);
        Assert.Equal(["feature"], openedPopups);

        // Prompts don't interrupt training.
        var trainingPanel = host.Nodes().OfType<EnhanceStatsManager>().Single();
        trainingPanel.ToggleSheetEnhanceStats(true);
        tutorial.SetResult();
        host.RunSeconds(1);
        Assert.Equal(["feature", "start", "second start"], openedPopups);
        trainingPanel.ToggleSheetEnhanceStats(false);
        host.RunSeconds(1);
        Assert.Equal("prompt", openedPopups[^1]);

        void Enqueue(PopupPriority priority, string name) => PopupQueue.Add(new QueuedPopup(priority, name, () =>
        {
            openedPopups.Add(name);
            return Task.CompletedTask;
        }));
    }

    [Fact]
    public void Start_popup_can_open_after_a_message_that_matches_its_filter()
    {
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        var popup = new StartPopup(StartPopupType.event_packs, () =>
        {
            shownPopups.Add(StartPopupType.event_packs);
            return Task.CompletedTask;
        }).EnqueueAfter<TestMessage>(static message => message.Number == 2);
        popup.Subscribe();
        WorldMessenger.Pub(new TestMessage(1));
        host.RunSeconds(1);
        Assert.Empty(shownPopups);
        WorldMessenger.Pub(new TestMessage(2));
        host.RunSeconds(1);
        Assert.Single(shownPopups);
    }

    private void OpenAndCloseSheet()
    {
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(default(CloseMainMenu));
        host.RunSeconds(1);
    }

    private readonly record struct TestMessage(int Number);
}
