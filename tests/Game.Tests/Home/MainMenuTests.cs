using Direction.Message;
using Game.Tests.Interface;
using PubSub.Scope;
using QuestBase;
using ScreenNavigator;
using Skill;
using Tutorial;
using Tutorial.Message;
using UI.Message;

namespace Game.Tests.Home;

public sealed class MainMenuTests : IDisposable
{
    private const SheetType SheetA = (SheetType)9001;
    private const SheetType SheetB = (SheetType)9002;

    private readonly RecordingHost host = new();
    private readonly List<string> messages = [];

    public MainMenuTests()
    {
        WorldMessenger.Sub<InMainMenu>(message => messages.Add($"home {message.Value}"));
        WorldMessenger.Sub<TutorialScope, MainSheetOpenedMessage>(message => messages.Add($"opened {message.SheetType}"));
        WorldMessenger.Sub<TutorialScope, MainSheetClosedMessage>(message => messages.Add($"closed {message.SheetType}"));
        WorldMessenger.Sub<TutorialScope, SheetOpened>(message => messages.Add($"tab {(int)message.SheetType - 9000}"));
    }

    private string MessagesSinceLastRead
    {
        get
        {
            var text = string.Join(", ", messages);
            messages.Clear();
            return text;
        }
    }

    public void Dispose() => host.Dispose();

    [Fact]
    public void Sheet_closes_by_its_menu_button_its_close_button_and_CloseMainMenu()
    {
        var menu = OpenMainScreen();
        var button = host.Nodes().OfType<MenuButtonUI>().First(static button => button.SheetType == SheetType.sheet_hero);
        button.Click();
        Assert.Equal("home False, tab -8993, opened sheet_hero", MessagesSinceLastRead);
        Assert.False(UIService.IsInMainMenu);

        // The second half of a double click, then another click.
        button.Click();
        Assert.Equal("", MessagesSinceLastRead);
        host.RunSeconds(0.5);
        button.Click();
        Assert.Equal("home True, closed sheet_hero", MessagesSinceLastRead);

        button.Click();
        host.Nodes().OfType<CloseSheetButtonUI>().Single().Click();
        Assert.Equal(SheetType.none, menu.ActiveType);
        Assert.EndsWith("closed none, home True", MessagesSinceLastRead);

        // The message is published even if no sheet is open, because other code may wait for it.
        WorldMessenger.Pub(default(CloseMainMenu));
        Assert.Equal("closed none, home True", MessagesSinceLastRead);
    }

    [Fact]
    public void Battle_takes_up_the_space_of_the_skills_until_they_are_unlocked()
    {
        OpenMainScreen();
        host.RunFrames(1);
        var skills = host.Nodes().OfType<SkillBarUI>().Single();
        Assert.Equal((false, Board.FramingWithoutSkills.GroundLine), (skills.Visible, host.Game.World.Camera.GroundLine));
        PlayerService.QuestService.CheatMainQuest(7);
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
        host.RunSeconds(1);
        Assert.Equal((true, Board.DefaultFraming.GroundLine), (skills.Visible, host.Game.World.Camera.GroundLine));
    }

    [Theory]
    [InlineData(1900, 1030)]
    [InlineData(1280, 960)]
    public void Sheet_opens_beside_the_battle_in_a_wide_window(int width, int height)
    {
        OpenMainScreen();
        var (canvas, camera) = (host.Game.Canvas, host.Game.World.Camera);
        canvas.Fit(width, height);
        host.RunFrames(1);
        var framing = (camera.GroundLine, camera.Magnification);
        var button = host.Nodes().OfType<MenuButtonUI>().First(static button => button.SheetType == SheetType.sheet_hero);
        var pointerX = Vector2.Transform(button.Center, canvas.ToPixels).X;
        button.Click();
        host.RunSeconds(1);
        var sheet = host.Nodes().OfType<SheetContainer>().First();
        Assert.Equal(framing, (camera.GroundLine, camera.Magnification));
        var sheetLeft = sheet.ToCanvas(default).X;
        Assert.InRange(sheetLeft, Canvas.Width, canvas.VisibleArea.Right - sheet.Extent.X);

        // Enemies appear from behind the sheet.
        Assert.InRange(host.Game.World.ClipRight, sheetLeft, sheetLeft + sheet.Extent.X);

        // The button is still below the pointer, so that a double click does not hit another one.
        Assert.Equal(pointerX, Vector2.Transform(button.Center, canvas.ToPixels).X, 2f);

        canvas.Fit(1080, 1920);
        host.Game.Interface.UpdateLayout();
        Assert.Equal((Board.RaisedFraming.GroundLine, 0f, 0f), (camera.GroundLine, canvas.LeftOffset, sheet.ToCanvas(default).X));
        Assert.Equal(float.PositiveInfinity, host.Game.World.ClipRight);
    }

    [Fact]
    public void GoToMenuSheet_does_not_close_a_sheet_that_is_already_open()
    {
        var menu = OpenMainScreen();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal(SheetType.sheet_hero, menu.ActiveType);
        Assert.False(menu.GoToSheet(SheetType.sheet_mini_game));
        Assert.Equal("home False, tab -8993, opened sheet_hero, tab -8993", MessagesSinceLastRead);
    }

    [Fact]
    public void CloseMainMenu_also_closes_a_sheet_that_is_still_opening()
    {
        var menu = OpenMainScreen();
        var subscription = WorldMessenger.Sub<TutorialScope, SheetOpened>(static () => WorldMessenger.Pub(default(CloseMainMenu)));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal((SheetType.none, true), (menu.ActiveType, UIService.IsInMainMenu));
        Assert.EndsWith("opened sheet_hero, closed none, home True", MessagesSinceLastRead);

        // The next sheet opens as usual.
        subscription.Unsubscribe();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal(SheetType.sheet_hero, menu.ActiveType);
    }

    [Fact]
    public void Tutorial_hand_points_at_the_latest_target_that_can_be_clicked()
    {
        OpenMainScreen();
        var lowerButton = host.Game.Interface.Add(new BaseButtonUI(ButtonStyle.Blue, "Low") { Anchor = Anchor.Middle }, 0);
        var upperButton = new BaseButtonUI(ButtonStyle.Blue, "High") { Anchor = Anchor.Top };
        var modal = new Box { Active = false, Children = [new Backdrop(0.7f), upperButton] };
        host.Game.Interface.Add(modal);
        TutorialHand.PointAt(lowerButton, lowerButton, TutorialHandDirection.left_up, afterFrames: 2);
        host.RunFrames();
        TutorialHand.Hide(lowerButton);
        host.RunFrames(9);
        var hand = host.Nodes().OfType<TutorialHand>().Single();
        Assert.False(hand.Visible);

        TutorialHand.PointAt(lowerButton, lowerButton, TutorialHandDirection.left_up, afterFrames: 2);
        host.RunFrames(9);
        AssertPointsAt(lowerButton);
        modal.Active = true;
        host.RunFrames(2);
        Assert.False(hand.Visible);
        TutorialHand.PointAt(modal, upperButton, TutorialHandDirection.left_up);
        host.RunFrames(2);
        AssertPointsAt(upperButton);
        modal.Destroy();
        host.RunFrames(2);
        AssertPointsAt(lowerButton);

        void AssertPointsAt(Node target) =>
            Assert.Equal((true, true), (hand.Visible, Vector2.Distance(hand.Center, target.Center) < 90));
    }

    [Fact]
    public void Every_menu_and_side_button_opens_a_registered_view_and_side_buttons_have_icons()
    {
        OpenMainScreen();
        Assert.All(host.Nodes().OfType<MenuButtonUI>(),
            static button => Assert.NotNull(Views.Find(button.SheetType)));
        Assert.All(SideButtons.All, static button => Assert.NotNull(Views.Find(button.View)));
        Assert.All(SideButtons.All, button => Assert.True(host.Game.Pictures.Has($"icon_menu/{button.Icon}"), button.Icon));
    }

    [Fact]
    public void Tab_bar_remembers_its_open_tab_and_passes_arguments_to_the_sheet()
    {
        var tabs = host.Game.Interface.Add(new SheetCustomMenuBarController(false, new SheetTab(SheetA, "no"), new SheetTab(SheetB, "ok")));
        tabs.WillEnter();
        Assert.Equal("1.Initialize 1.WillEnter 1.DidEnter", host.Calls);
        tabs.GoToSheet(SheetB, 7);
        Assert.Equal("2.Initialize 1.WillExit 2.WillEnter(7) 1.DidExit 2.DidEnter(7)", host.Calls);
        tabs.WillEnter(8);
        Assert.Equal("2.WillEnter(8) 2.DidEnter(8)", host.Calls);
        tabs.ForceGoToSheet("whatever");
        tabs.GoToSheet(SheetType.sheet_hero);
        Assert.Equal((SheetB, "2.WillEnter(whatever) 2.DidEnter(whatever)"), (tabs.CurrentSheetType, host.Calls));
        Assert.Equal("tab 1, tab 2, tab 2, tab 2", MessagesSinceLastRead);
    }

    private SheetMainMenuController OpenMainScreen()
    {
        host.RunUntilEnded(UIService.OpenScreenMainMenuAsync());
        messages.Clear();
        return host.Nodes().OfType<SheetMainMenuController>().Single();
    }
}
