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

public sealed class MenuTests : IDisposable
{
    private const SheetType A = (SheetType)9001;
    private const SheetType B = (SheetType)9002;

    private readonly LoudStage stage = new();
    private readonly List<string> told = [];

    public MenuTests()
    {
        WorldMessenger.Sub<InMainMenu>(message => told.Add($"home {message.Value}"));
        WorldMessenger.Sub<TutorialScope, MainSheetOpenedMessage>(message => told.Add($"opened {message.SheetType}"));
        WorldMessenger.Sub<TutorialScope, MainSheetClosedMessage>(message => told.Add($"closed {message.SheetType}"));
        WorldMessenger.Sub<TutorialScope, SheetOpened>(message => told.Add($"tab {(int)message.SheetType - 9000}"));
    }

    private string Told
    {
        get
        {
            var all = string.Join(", ", told);
            told.Clear();
            return all;
        }
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_sheet_opens_by_its_button_and_closes_by_it_by_its_cross_and_by_the_back_key()
    {
        var menu = Open();
        var button = stage.Nodes().OfType<MenuButtonUI>().First(static button => button.SheetType == SheetType.sheet_hero);
        button.Click();
        Assert.Equal("home False, tab -8993, opened sheet_hero", Told);
        Assert.False(UIService.IsInMainMenu);

        // The second half of a double click, then another click.
        button.Click();
        Assert.Equal("", Told);
        stage.Seconds(0.5);
        button.Click();
        Assert.Equal("home True, closed sheet_hero", Told);

        button.Click();
        stage.Nodes().OfType<CloseSheetButtonUI>().Single().Click();
        Assert.Equal(SheetType.none, menu.ActiveType);
        Assert.EndsWith("closed none, home True", Told);

        // The message is sent even if the main screen is open already, as somebody may wait for it.
        WorldMessenger.Pub(default(CloseMainMenu));
        Assert.Equal("closed none, home True", Told);
    }

    [Fact]
    public void The_battle_has_the_room_of_the_skills_until_there_are_some()
    {
        Open();
        stage.Frames(1);
        var skills = stage.Nodes().OfType<SkillBarUI>().Single();
        Assert.Equal((false, Board.FramingWithoutSkills.Ground), (skills.Visible, stage.Game.World.Camera.GroundLine));
        PlayerService.QuestService.CheatMainQuest(7);
        PlayerService.QuestService.GetCurrentMainQuest().ToQuestState(QuestState.done_not_claim);
        PlayerService.QuestService.ClaimMainQuest();
        stage.Seconds(1);
        Assert.Equal((true, Board.DefaultFraming.Ground), (skills.Visible, stage.Game.World.Camera.GroundLine));
    }

    [Theory]
    [InlineData(1900, 1030)]
    [InlineData(1280, 960)]
    public void In_a_wide_window_a_sheet_stands_beside_the_battle_and_takes_nothing_from_it(int width, int height)
    {
        Open();
        var (canvas, camera) = (stage.Game.Canvas, stage.Game.World.Camera);
        canvas.Fit(width, height);
        stage.Frames(1);
        var battle = (camera.GroundLine, camera.Magnification);
        var button = stage.Nodes().OfType<MenuButtonUI>().First(static button => button.SheetType == SheetType.sheet_hero);
        var pointer = Vector2.Transform(button.Center, canvas.ToPixels).X;
        button.Click();
        stage.Seconds(1);
        var sheet = stage.Nodes().OfType<SheetContainer>().First();
        Assert.Equal(battle, (camera.GroundLine, camera.Magnification));
        var left = sheet.ToCanvas(default).X;
        Assert.InRange(left, Canvas.Width, canvas.Visible.Right - sheet.Extent.X);

        // Foes appear from behind the sheet.
        Assert.InRange(stage.Game.World.ClipRight, left, left + sheet.Extent.X);

        // The button is still below the pointer, so that a double click does not hit another one.
        Assert.Equal(pointer, Vector2.Transform(button.Center, canvas.ToPixels).X, 2f);

        canvas.Fit(1080, 1920);
        stage.Game.Interface.UpdateLayout();
        Assert.Equal((Board.RaisedFraming.Ground, 0f, 0f), (camera.GroundLine, canvas.LeftOffset, sheet.ToCanvas(default).X));
        Assert.Equal(float.PositiveInfinity, stage.Game.World.ClipRight);
    }

    [Fact]
    public void Who_is_sent_to_an_open_sheet_stays_there()
    {
        var menu = Open();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal(SheetType.sheet_hero, menu.ActiveType);
        Assert.False(menu.GoToSheet(SheetType.sheet_mini_game));
        Assert.Equal("home False, tab -8993, opened sheet_hero, tab -8993", Told);
    }

    [Fact]
    public void Whoever_closes_everything_closes_what_is_still_opening_too()
    {
        var menu = Open();
        var ending = WorldMessenger.Sub<TutorialScope, SheetOpened>(static () => WorldMessenger.Pub(default(CloseMainMenu)));
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal((SheetType.none, true), (menu.ActiveType, UIService.IsInMainMenu));
        Assert.EndsWith("opened sheet_hero, closed none, home True", Told);

        // The next sheet opens as usual.
        ending.Unsubscribe();
        WorldMessenger.Pub(new GoToMenuSheet(SheetType.sheet_hero));
        Assert.Equal(SheetType.sheet_hero, menu.ActiveType);
    }

    [Fact]
    public void The_hand_serves_who_can_be_touched_and_never_comes_once_it_is_hidden()
    {
        Open();
        var low = stage.Game.Interface.Add(new BaseButtonUI(ButtonStyle.Blue, "Low") { Anchor = Anchor.Middle }, 0);
        var high = new BaseButtonUI(ButtonStyle.Blue, "High") { Anchor = Anchor.Top };
        var window = new Box { Active = false, Children = [new Backdrop(0.7f), high] };
        stage.Game.Interface.Add(window);
        TutorialHand.PointAt(low, low, TutorialHandDirection.left_up, afterFrames: 2);
        stage.Frames();
        TutorialHand.Hide(low);
        stage.Frames(9);
        var hand = stage.Nodes().OfType<TutorialHand>().Single();
        Assert.False(hand.Visible);

        TutorialHand.PointAt(low, low, TutorialHandDirection.left_up, afterFrames: 2);
        stage.Frames(9);
        AssertPointsAt(low);
        window.Active = true;
        stage.Frames(2);
        Assert.False(hand.Visible);
        TutorialHand.PointAt(window, high, TutorialHandDirection.left_up);
        stage.Frames(2);
        AssertPointsAt(high);
        window.Destroy();
        stage.Frames(2);
        AssertPointsAt(low);

        void AssertPointsAt(Node target) =>
            Assert.Equal((true, true), (hand.Visible, Vector2.Distance(hand.Center, target.Center) < 90));
    }

    [Fact]
    public void Every_button_leads_to_a_view()
    {
        Open();
        Assert.All(stage.Nodes().OfType<MenuButtonUI>(),
            static button => Assert.NotNull(Views.Find(button.SheetType)));
        Assert.All(stage.Nodes().OfType<SideButtonUI>(), static button => Assert.NotNull(Views.Find(button.View)));
    }

    [Fact]
    public void Tabs_remember_which_one_was_open_and_hand_on_what_is_asked_for()
    {
        var tabs = stage.Game.Interface.Add(new SheetCustomMenuBarController(false, new SheetTab(A, "no"), new SheetTab(B, "ok")));
        tabs.WillEnter();
        Assert.Equal("1.Initialize 1.WillEnter 1.DidEnter", stage.Told);
        tabs.GoToSheet(B, 7);
        Assert.Equal("2.Initialize 1.WillExit 2.WillEnter(7) 1.DidExit 2.DidEnter(7)", stage.Told);
        tabs.WillEnter(8);
        Assert.Equal("2.WillEnter(8) 2.DidEnter(8)", stage.Told);
        tabs.ForceGoToSheet("whatever");
        tabs.GoToSheet(SheetType.sheet_hero);
        Assert.Equal((B, "2.WillEnter(whatever) 2.DidEnter(whatever)"), (tabs.CurrentSheetType, stage.Told));
        Assert.Equal("tab 1, tab 2, tab 2, tab 2", Told);
    }

    private SheetMainMenuController Open()
    {
        stage.Finish(UIService.OpenScreenMainMenuAsync());
        told.Clear();
        return stage.Nodes().OfType<SheetMainMenuController>().Single();
    }
}
