namespace Game.Tests.Interface;

public sealed class DoubleClickTests
{
    private static (int, int, int, int, bool) Open => (UIController.Modals.Count, UIController.ModalPreview.Count,
        UIController.Activities.Count, UIController.SystemViews.Count, UIService.IsInMainMenu);

    [Theory]
    [MemberData(nameof(AllViewsTests.Keys), MemberType = typeof(AllViewsTests))]
    public void Who_clicks_a_button_again_and_again_presses_nothing_else(string name)
    {
        var faults = new List<string>();
        var tried = new HashSet<string>();
        for (int state = 0, states = 1; state < states; state++)
        {
            for (var goesOn = true; goesOn;)
            {
                using var stage = new Stage();
                stage.Begin("en");
                PlayerService.QuestService.CheatMainQuest(118);
                CheatTabs.GivePlenty();
                states = AllViewsTests.Open(stage, name, state);
                goesOn = TryButtons(stage, tried, faults);
            }
        }

        Assert.Empty(faults);
    }

    /// <summary>Tries one button of each kind. Ends early when something opened or closed: the others need a new game.</summary>
    private static bool TryButtons(Stage stage, HashSet<string> tried, List<string> faults)
    {
        var clicked = new List<Node>();
        stage.Game.Interface.Clicked += clicked.Add;
        var open = Open;
        while (open == Open && stage.Nodes().OfType<Button>().FirstOrDefault(IsNew) is { } button)
        {
            var (place, kind) = (Place(button), Describe(button));
            stage.Tap(place);
            foreach (var pause in (double[])[0.02, 0.1])
            {
                stage.Seconds(pause);
                clicked.Clear();
                var now = Describe(button);
                stage.Tap(place);
                faults.AddRange(clicked.Where(node => node != button || now != kind).Select(node => $"{kind} leads to {Describe(node)}"));
            }

            stage.Seconds(0.5);
        }

        return open != Open;

        bool IsNew(Button button) => button.Interactable && stage.Game.Interface.FindTouched(Place(button)) == button &&
            tried.Add(Describe(button));
    }

    // Not in the middle: two narrow buttons that replace a wide one leave a gap there.
    private static Vector2 Place(Node button) => button.ToCanvas(button.Extent * new Vector2(0.75f, 0.5f));

    // A button whose number has changed is still the same one, so only letters count.
    private static string Describe(Node node) => node.GetType().Name + " " + string.Concat(
        Stage.Below(node).OfType<Label>().SelectMany(static label => label.Text).Where(char.IsLetter));
}
