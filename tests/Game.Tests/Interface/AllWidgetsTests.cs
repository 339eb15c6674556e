namespace Game.Tests.Interface;

public sealed class AllWidgetsTests
{
    [Fact]
    public void Every_widget_sample_is_drawn_without_missing_texts()
    {
        using var host = new TestHost();
        host.StartAsNewPlayer("vi");
        var faults = new List<string>();
        using var warnings = new LogRecorder(LogLevel.Warning);
        foreach (var (name, make) in ScreenNavigator.Widgets.Samples)
        {
            var sample = host.Game.Interface.Add(new Box { Children = [make()] });
            host.RunSeconds(0.2);
            faults.AddRange(host.Labels().Where(static label => label.Text.StartsWith('#')).Select(label => $"{name}: {label.Text}"));
            sample.Destroy();
        }

        Assert.Empty(faults.Concat(warnings.Lines));
    }
}
