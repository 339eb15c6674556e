using Xunit;

namespace Engine.Tests;

public sealed class BuildTests
{
    [Fact]
    public void A_view_builds_its_tree_once_from_its_values_and_before_it_is_created()
    {
        var done = new List<string>();
        var view = new Card(done) { Title = "Relics", Children = [new Node("given")] };
        var parent = new Box { Children = [new Column { Children = [view] }] };
        Assert.Equal(["build Relics"], done);

        using var player = new Player(parent);
        Assert.Equal(["build Relics", "created with Relics"], done);
        Assert.Equal("given", view.Nodes[^1].Name);

        player.Game.Interface.Add(view);
        view.Active = false;
        view.Active = true;
        Assert.Equal(2, done.Count);
    }

    private sealed class Card(List<string> done) : Node
    {
        private Label? label;

        public string Title { get; init; } = "";

        protected override Node Build()
        {
            done.Add($"build {Title}");
            return new Column { Children = [label = new Label(Title)] };
        }

        protected override void Created() => done.Add($"created with {label?.Text}");
    }
}
