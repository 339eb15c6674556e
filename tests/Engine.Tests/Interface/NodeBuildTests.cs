using Xunit;

namespace Engine.Tests;

public sealed class NodeBuildTests
{
    [Fact]
    public void Build_runs_once_after_properties_are_set_and_before_Created()
    {
        var calls = new List<string>();
        var view = new Card(calls) { Title = "Relics", Children = [new Node("given")] };
        var parent = new Box { Children = [new Column { Children = [view] }] };
        Assert.Equal(["build Relics"], calls);

        using var player = new SimulatedPlayer(parent);
        Assert.Equal(["build Relics", "created with Relics"], calls);
        Assert.Equal("given", view.Nodes[^1].Name);

        player.Game.Interface.Add(view);
        view.Active = false;
        view.Active = true;
        Assert.Equal(2, calls.Count);
    }

    private sealed class Card(List<string> calls) : Node
    {
        private Label? label;

        public string Title { get; init; } = "";

        protected override Node Build()
        {
            calls.Add($"build {Title}");
            return new Column { Children = [label = new Label(Title)] };
        }

        protected override void Created() => calls.Add($"created with {label?.Text}");
    }
}
