namespace Cheat;

/// <summary>The view of a <see cref="CheatTab"/>: its name, and the fields and buttons that its feature adds.</summary>
public sealed class CheatRow : Row
{
    private const float NameWidth = 176;

    private readonly List<(Button Button, Action Act)> buttons = [];

    public CheatRow(CheatTab tab)
    {
        Gap = 8;
        Padding = (20, 7);
        Add(new Label(tab.Name, CheatStyle.Text) { Width = NameWidth });
        tab.Fill(this);
    }

    /// <summary>Adds a field for a number. Without an error message its value is 1 while it holds no number.</summary>
    public CheatInput Number(string hint, string complaint = "")
    {
        var input = Add(new CheatInput(hint, complaint) { Grow = 1 });
        input.Submitted = _ => PressAfter(input);
        return input;
    }

    /// <summary>Adds a choice among all values of an enum.</summary>
    public CheatChoice<T> Choice<T>()
        where T : struct, Enum => Choice(Enum.GetValues<T>());

    /// <summary>Adds a choice among the given values.</summary>
    public CheatChoice<T> Choice<T>(IReadOnlyList<T> values)
    {
        var choice = Add(new CheatChoice<T>(values));
        choice.Grow = 0.8f + (choice.Options.Max(static option => option.Length) / 12f);
        return choice;
    }

    /// <summary>Adds a button. The message of a <see cref="CheatException"/> from its action is shown.</summary>
    public Button Button(string text, Action act, bool isDangerous = false)
    {
        var button = Add(new Button
        {
            Grow = 1,
            Height = CheatStyle.Height,
            Padding = (8, 0),
            Corner = 6,
            Fill = isDangerous ? CheatStyle.Red : CheatStyle.Blue,
            Clicked = () => Try(act),
            Children = [new Label(text, CheatStyle.Text) { Align = TextAlign.Center }],
        });
        buttons.Add((button, act));
        return button;
    }

    /// <summary>Adds a button that turns something on and off, and is green while that is on.</summary>
    public void Switch(string text, Func<bool> isOn, Action<bool> set)
    {
        Button? button = null;
        button = Button(text, () =>
        {
            set(!isOn());
            Show();
        });
        Show();

        void Show() => button!.Fill = isOn() ? CheatStyle.Green : CheatStyle.Blue;
    }

    /// <summary>Fills in the fields from the left and presses a button, as a developer would by hand.</summary>
    /// <param name="typed">The values of the fields and the name of the button, such as gem A 5 Set.</param>
    /// <exception cref="CheatException">There is no such button or value, or the action refuses.</exception>
    public void Do(string typed)
    {
        var (button, act) = buttons.Find(entry => typed.EndsWith(entry.Button.Text, StringComparison.OrdinalIgnoreCase));
        if (button is null)
        {
            throw new CheatException($"Nothing here is called {typed}");
        }

        var words = typed[..^button.Text.Length].Split(' ', StringSplitOptions.RemoveEmptyEntries);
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
                    : throw new CheatException($"There is no {word} to choose");
            }
        }

        act();
    }

    private static void Try(Action act)
    {
        try
        {
            act();
        }
        catch (CheatException refusal)
        {
            UIService.ShowToastNotification(refusal.Message);
        }
    }

    /// <summary>Presses the next button when Enter is pressed in a field, and keeps the focus there.</summary>
    private void PressAfter(CheatInput input)
    {
        Game.Interface.Focus = input;
        Nodes.SkipWhile(node => node != input).OfType<Button>().FirstOrDefault()?.Click();
    }
}
