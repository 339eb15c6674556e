using ScreenNavigator;

namespace Game.Tests.Interface;

public sealed class AllViewsTests
{
    public static TheoryData<string> Keys =>
        [.. Views.Keys.Select(static key => key.ToString()).Where(static key => !char.IsDigit(key[0])).Order()];

    [Theory]
    [MemberData(nameof(Keys))]
    public void Every_view_opens_in_all_its_states_and_lacks_no_text(string name)
    {
        var key = Views.Keys.Single(known => known.ToString() == name);
        var faults = new List<string>();
        void Note(LogLevel level, string text)
        {
            if (level == LogLevel.Error)
            {
                faults.Add(text);
            }
        }

        Log.Written += Note;
        try
        {
            for (int i = 0, count = 1; i < count; i++)
            {
                using var stage = new Stage();
                stage.Begin("vi");
                IReadOnlyList<Sample> states = Views.Make(key).Samples is { Count: > 0 } samples ? samples : [new Sample("plain")];
                count = states.Count;
                states[i].Prepare?.Invoke();
                stage.Finish(Open(stage, key, states[i].Arguments));
                stage.Seconds(1);
                Assert.DoesNotContain(stage.Texts(), static label => label.Text.StartsWith('#'));
            }
        }
        finally
        {
            Log.Written -= Note;
        }

        Assert.Empty(faults);
    }

    private static Task Open(Stage stage, Enum key, object[] args) => key switch
    {
        ScreenType type => UIController.Screens.Push(type, args: args),
        ModalType type => UIController.Modals.Push(type, args: args),
        ActivityType type => UIController.Activities.Show(type, args: args),
        _ => stage.Game.Interface.Add(new SheetContainer()).Show((SheetType)key, args: args),
    };
}
