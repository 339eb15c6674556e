namespace Game.Tests.Interface;

public sealed class DoubleClickTests
{
    private static (int, int, int, int, bool) OpenViewCounts => (UIController.Modals.Count, UIController.ModalPreview.Count,
        UIController.Activities.Count, UIController.SystemViews.Count, UIService.IsInMainMenu);

    [Theory]
    [MemberData(nameof(AllViewsTests.Keys), MemberType = typeof(AllViewsTests))]
    public void Clicking_a_button_repeatedly_never_clicks_another_one(string name)
    {
        var faults = new List<string>();
        var triedButtons = new HashSet<string>();
        for (int sample = 0, sampleCount = 1; sample < sampleCount; sample++)
        {
            for (var hasMoreButtons = true; hasMoreButtons;)
            {
                using var host = new TestHost();
                host.StartAsNewPlayer("en");
                PlayerService.QuestService.CheatMainQuest(149);
                CheatRows.GivePlenty();
                sampleCount = AllViewsTests.OpenSample(host, name, sample);
                hasMoreButtons = TryButtonsUntilViewChanges(host, triedButtons, faults);
            }
        }

        Assert.Empty(faults);
    }

    /// <summary>
    /// Clicks one button of each kind. Returns true early if a view has opened or closed: the others need a new game.
    /// </summary>
    private static bool TryButtonsUntilViewChanges(TestHost host, HashSet<string> triedButtons, List<string> faults)
    {
        var clickedNodes = new List<Node>();
        host.Game.Interface.Clicked += clickedNodes.Add;
        var countsBefore = OpenViewCounts;
        while (countsBefore == OpenViewCounts && host.Nodes().OfType<Button>().FirstOrDefault(IsNew) is { } button)
        {
            var (point, kind) = (GetClickPoint(button), Describe(button));
            host.Click(point);
            foreach (var pause in (double[])[0.02, 0.1])
            {
                host.RunSeconds(pause);
                clickedNodes.Clear();
                var newKind = Describe(button);
                host.Click(point);
                faults.AddRange(
                    clickedNodes.Where(node => node != button || newKind != kind).Select(node => $"{kind} leads to {Describe(node)}"));
            }

            host.RunSeconds(0.5);
        }

        return countsBefore != OpenViewCounts;

        bool IsNew(Button button) => button.Interactable && host.Game.Interface.FindTouched(GetClickPoint(button)) == button &&
            triedButtons.Add(Describe(button));
    }

    // Returns a point beside the middle of a button: if two narrow buttons replace it, there is a gap in the middle.
    private static Vector2 GetClickPoint(Node button) => button.ToCanvas(button.Extent * new Vector2(0.75f, 0.5f));

    // Only letters count, because a button is still the same if a number on it has changed.
    private static string Describe(Node node) => node.GetType().Name + " " + string.Concat(
        TestHost.GetVisibleTree(node).OfType<Label>().SelectMany(static label => label.Text).Where(char.IsLetter));
}
