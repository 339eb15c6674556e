namespace Cheat;

/// <summary>The view of a <see cref="CheatRowDefinition"/>: its name, and the fields and buttons that its feature adds.</summary>
public sealed class CheatRow : Row
{
    private const float NameWidth = 176;

    private readonly List<(Button Button, Action Action)> buttons = [];

    public CheatRow(CheatRowDefinition definition)
    {
        Gap = 8;
        Padding = (20, 7);
        Add(new Label(definition.Name, CheatStyle.Text) { Width = NameWidth });
        definition.AddControls(this);
    }

    /// <summary>Adds a field for a number. For the parameters see <see cref="CheatInput"/>.</summary>
    public CheatInput AddNumber(string hint, string errorMessage = "")
    {
        var input = Add(new CheatInput(hint, errorMessage) { Grow = 1 });
        input.Submitted = _ => ClickNextButton(input);
        return input;
    }

    /// <summary>Adds a choice among all values of an enum.</summary>
    public CheatChoice<T> AddChoice<T>()
        where T : struct, Enum => AddChoice(Enum.GetValues<T>());

    /// <summary>Adds a choice among the given values.</summary>
    public CheatChoice<T> AddChoice<T>(IReadOnlyList<T> values)
    {
        var choice = Add(new CheatChoice<T>(values));
        choice.Grow = 0.8f + (choice.Options.Max(static option => option.Length) / 12f);
        return choice;
    }

    /// <summary>Adds a button. The message of a <see cref="CheatException"/> from its action is shown.</summary>
    public Button AddButton(string text, Action action, bool isDangerous = false)
    {
        var button = Add(new Button
        {
            Grow = 1,
            Height = CheatStyle.ControlHeight,
            Padding = (8, 0),
            CornerRadius = 6,
            Fill = isDangerous ? CheatStyle.Red : CheatStyle.Blue,
            Clicked = () => RunOrShowError(action),
            Children = [new Label(text, CheatStyle.Text) { Align = TextAlign.Center }],
        });
        buttons.Add((button, action));
        return button;
    }

    /// <summary>Adds a button that switches a state on and off. The button is green while the state is on.</summary>
    public void AddSwitch(string text, Func<bool> isOn, Action<bool> setOn)
    {
        Button? button = null;
        button = AddButton(text, () =>
        {
            setOn(!isOn());
            ShowState();
        });
        ShowState();

        void ShowState() => button!.Fill = isOn() ? CheatStyle.Green : CheatStyle.Blue;
    }

    /// <summary>Fills in the fields from the left and clicks a button, as a developer would by hand.</summary>
    /// <param name="command">The values of the fields and the name of the button, such as gem A 5 Set.</param>
    /// <exception cref="CheatException">There is no such button or value, or the action failed.</exception>
    public void RunCommand(string command)
    {
        var (button, action) = buttons.Find(entry => command.EndsWith(entry.Button.Text, StringComparison.OrdinalIgnoreCase));
        if (button is null)
        {
            throw new CheatException($"This row has no button for: {command}");
        }

        var words = command[..^button.Text.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        foreach (var (field, word) in Nodes.Where(static node => node is CheatInput or DropDown).Zip(words))
        {
            if (field is CheatInput input)
            {
                input.Text = word;
            }
            else if (field is DropDown choice)
            {
                choice.Index = choice.Options.ToList().IndexOf(word) is >= 0 and var index
                    ? index
                    : throw new CheatException($"{word} is not one of the choices");
            }
        }

        action();
    }

    private static void RunOrShowError(Action action)
    {
        try
        {
            action();
        }
        catch (CheatException error)
        {
            UIService.ShowToastNotification(error.Message);
        }
    }

    /// <summary>Clicks the first button after a field when Enter is pressed there. The field keeps the focus.</summary>
    private void ClickNextButton(CheatInput input)
    {
        Game.Interface.Focus = input;
        Nodes.SkipWhile(node => node != input).OfType<Button>().FirstOrDefault()?.Click();
    }
}
