using Direction.Message;

namespace Game.Tests.Interface;

public sealed class ToggleTests : IDisposable
{
    private readonly TestHost host = new();
    private readonly Button[] buttons = [new(), new(), new()];
    private readonly Node[] marks = [new(), new(), new()];

    public void Dispose() => host.Dispose();

    [Fact]
    public void Only_the_last_clicked_toggler_is_active_until_its_sheet_closes()
    {
        var menu = host.Game.Interface.Add(new Row { Children = [.. buttons, .. marks] });
        var togglers = buttons.Zip(marks, static (button, mark) =>
            new ActivableToggler(button, new ActivableObjectReverseUI(mark))).ToArray();
        _ = new ActivableToggleGroupMainMenu(menu, togglers);
        Assert.Equal("---", ActiveMarks);
        buttons[1].Click();
        Assert.Equal("-x-", ActiveMarks);
        buttons[1].Click();
        Assert.Equal("-x-", ActiveMarks);
        buttons[2].Click();
        Assert.Equal("--x", ActiveMarks);
        WorldMessenger.Pub(default(CloseMainMenu));
        Assert.Equal("---", ActiveMarks);
    }

    [Fact]
    public void Locked_toggler_ignores_clicks_until_it_is_unlocked()
    {
        var clicks = 0;
        host.Game.Interface.Add(buttons[0]);
        var toggler = new ActivableToggler(buttons[0], new ActivableObjectUI(marks[0]), isLocked: true)
        {
            OnClickCallback = _ => clicks++,
        };
        buttons[0].Click();
        toggler.Unlock();
        buttons[0].Click();
        Assert.Equal((1, false, true), (clicks, toggler.State, marks[0].Active));
    }

    private string ActiveMarks => string.Concat(marks.Select(static mark => mark.Active ? 'x' : '-'));
}
