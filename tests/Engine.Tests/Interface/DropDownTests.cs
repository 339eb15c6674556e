using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class DropDownTests : IDisposable
{
    private readonly List<int> chosenIndices = [];
    private readonly DropDown dropDown;
    private readonly TextInput textInput = new();
    private readonly SimulatedPlayer player;

    public DropDownTests()
    {
        dropDown = new DropDown(["apple", "banana", "blueberry", .. Enumerable.Range(0, 60).Select(static i => $"kind {i}")])
        {
            Chosen = chosenIndices.Add,
        };
        player = new SimulatedPlayer(new Column { Width = 400, Anchor = Anchor.TopLeft, Children = [textInput, dropDown] });
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void Click_opens_the_list_and_the_next_click_chooses_or_closes()
    {
        Click(dropDown.Center);
        Click(GetOption("blueberry").Center);
        Assert.Equal(("blueberry", 2), (dropDown.Text, Assert.Single(chosenIndices)));

        foreach (var close in (Action[])[() => Click(new Vector2(900, 30)), player.Input.PressBack])
        {
            player.Input.PressBack();
            player.WaitFrames();
            Click(dropDown.Center);
            Assert.NotNull(FindOption("apple"));
            close();
            player.WaitFrames();
            Assert.Null(FindOption("apple"));
        }

        Assert.Equal("blueberry", dropDown.Text);
    }

    [Fact]
    public void Tab_gives_the_focus_and_keys_choose_an_option()
    {
        Click(textInput.Center);
        Press(Key.Tab);
        Press(Key.Down);
        Assert.Equal("banana", dropDown.Text);
        TypeText("bl");
        Assert.Equal("blueberry", dropDown.Text);
        player.WaitSeconds(2);
        TypeText("k");
        TypeText("ind 3");
        Assert.Equal("kind 3", dropDown.Text);
        Press(Key.End);
        Press(Key.Down);
        Assert.Equal("kind 59", dropDown.Text);
        Press(Key.Tab);
        TypeText("x");
        Assert.Equal("x", textInput.Text);
    }

    [Fact]
    public void Tab_skips_nodes_behind_a_backdrop()
    {
        var inputAboveBackdrop = new TextInput();
        player.Game.Interface.Add(new Box { Children = [new Backdrop(), inputAboveBackdrop] });
        player.WaitFrames();
        Click(inputAboveBackdrop.Center);
        Press(Key.Tab);
        TypeText("x");
        Assert.Equal(("", "x"), (textInput.Text, inputAboveBackdrop.Text));
    }

    private Label GetOption(string text) => FindOption(text) ?? throw new InvalidOperationException($"{text} is not shown.");

    private Label? FindOption(string text) => DescendantsOf(player.Game.Interface).OfType<Label>().FirstOrDefault(
        label => label.Text == text && label.FindUp<DropDown>() is null);

    private static IEnumerable<SceneObject> DescendantsOf(SceneObject parent) => parent.Children.SelectMany(DescendantsOf).Prepend(parent);

    private void Click(Vector2 position) => player.Click(position.X, position.Y);

    private void Press(Key key)
    {
        player.Input.Press(key);
        player.WaitFrames();
    }

    private void TypeText(string text)
    {
        player.Input.Type(text);
        player.WaitFrames();
    }
}
