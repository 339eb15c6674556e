namespace Game.Tests.Interface;

public sealed class TabControlTests
{
    [Fact]
    public void Locked_tab_shows_its_reason_and_opens_only_when_unlocked()
    {
        using var host = new TestHost();
        host.StartAsNewPlayer("en");
        Node[] contents = [new(), new(), new()];
        var reason = "Level 100 first";
        var openCount = 0;
        var tabs = host.Game.Interface.Add(new TabControl(
            new TabPage("One", contents[0]),
            new TabPage("Two", contents[1]) { LockReason = () => reason, Opened = () => openCount++ },
            new TabPage("Three", contents[2])));
        host.RunSeconds(0.1);
        host.Click("Two");
        host.RunSeconds(0.1);
        Assert.Contains(host.Nodes().OfType<Label>(), label => label.Text == reason);
        Assert.Equal((0, 0, "x--"), (tabs.CurrentPage, openCount, ActivePages()));
        reason = "";
        host.Click("Two");
        Assert.Equal((1, 1, "-x-"), (tabs.CurrentPage, openCount, ActivePages()));
        host.Click("Three");
        Assert.Equal((2, 1, "--x"), (tabs.CurrentPage, openCount, ActivePages()));

        string ActivePages() => string.Concat(contents.Select(static page => page.Active ? 'x' : '-'));
    }
}
