namespace Cheat;

/// <summary>A row of the developers' panel while it is shown: its name, and beside it what its feature added.</summary>
public sealed class CheatRow : Row
{
    private const float NameWidth = 176;

    public CheatRow(CheatTab tab)
    {
        Gap = 8;
        Padding = (20, 7);
        Add(new Label(tab.Name, CheatLook.Text) { Width = NameWidth });
        tab.Fill(this);
    }

    /// <summary>Adds a field for a number. One without a complaint counts as 1 while it holds none.</summary>
    public CheatInput Number(string hint, string complaint = "")
    {
        var input = Add(new CheatInput(hint, complaint) { Grow = 1 });
        input.Submitted = _ => PressAfter(input);
        return input;
    }

    /// <summary>Adds a choice among all values of an enum.</summary>
    public CheatChoice<T> Choice<T>()
        where T : struct, Enum => Choice(Enum.GetValues<T>());

    /// <summary>Adds a choice among some things.</summary>
    public CheatChoice<T> Choice<T>(IReadOnlyList<T> values) => Add(new CheatChoice<T>(values) { Grow = 1.4f });

    /// <summary>Adds a button. Whatever it does may refuse with a <see cref="CheatException"/>.</summary>
    public void Button(string text, Action act, bool isDangerous = false) => Add(new Button
    {
        Grow = 1,
        Height = CheatLook.Height,
        Padding = (8, 0),
        Corner = 6,
        Fill = isDangerous ? CheatLook.Red : CheatLook.Blue,
        Clicked = () => Act(act),
        Children = [new Label(text, CheatLook.Text) { Align = TextAlign.Center }],
    });

    private static void Act(Action act)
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

    /// <summary>Enter in a field presses the next button, and the field can be changed again.</summary>
    private void PressAfter(CheatInput input)
    {
        Game.Interface.Focus = input;
        Nodes.SkipWhile(node => node != input).OfType<Button>().FirstOrDefault()?.Click();
    }
}
