using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class DropDownTests : IDisposable
{
    private readonly List<int> chosen = [];
    private readonly DropDown fruit;
    private readonly TextInput textInput = new();
    private readonly SimulatedPlayer player;

    public DropDownTests()
    {
        fruit = new DropDown(["apple", "banana", "blueberry", .. Enumerable.Range(0, 60).Select(static i => $"kind {i}")])
        {
            Chosen = chosen.Add,
        };
        player = new SimulatedPlayer(new Column { Width = 400, Anchor = Anchor.TopLeft, Children = [textInput, fruit] });
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void Click_opens_the_list_and_the_next_click_chooses_or_closes()
    {
        Click(fruit.Center);
        Click(Item("blueberry").Center);
        Assert.Equal(("blueberry", 2), (fruit.Text, Assert.Single(chosen)));

        foreach (var close in (Action[])[() => Click(new Vector2(900, 30)), player.Input.Back])
        {
            player.Input.Back();
            player.Wait();
            Click(fruit.Center);
            Assert.NotNull(Find("apple"));
            close();
            player.Wait();
            Assert.Null(Find("apple"));
        }

        Assert.Equal("blueberry", fruit.Text);
    }

    [Fact]
    public void Tab_gives_the_focus_and_keys_choose_an_option()
    {
        Click(textInput.Center);
        Press(Key.Tab);
        Press(Key.Down);
        Assert.Equal("banana", fruit.Text);
        Write("bl");
        Assert.Equal("blueberry", fruit.Text);
        player.Seconds(2);
        Write("k");
        Write("ind 3");
        Assert.Equal("kind 3", fruit.Text);
        Press(Key.End);
        Press(Key.Down);
        Assert.Equal("kind 59", fruit.Text);
        Press(Key.Tab);
        Write("x");
        Assert.Equal("x", textInput.Text);
    }

    [Fact]
    public void Tab_skips_nodes_behind_a_backdrop()
    {
        var above = new TextInput();
        player.Game.Interface.Add(new Box { Children = [new Backdrop(), above] });
        player.Wait();
        Click(above.Center);
        Press(Key.Tab);
        Write("x");
        Assert.Equal(("", "x"), (textInput.Text, above.Text));
    }

    private Label Item(string text) => Find(text) ?? throw new InvalidOperationException($"{text} is not shown.");

    private Label? Find(string text) => DescendantsOf(player.Game.Interface).OfType<Label>().FirstOrDefault(
        label => label.Text == text && label.FindUp<DropDown>() is null);

    private static IEnumerable<SceneObject> DescendantsOf(SceneObject parent) => parent.Children.SelectMany(DescendantsOf).Prepend(parent);

    private void Click(Vector2 position) => player.Click(position.X, position.Y);

    private void Press(Key key)
    {
        player.Input.Press(key);
        player.Wait();
    }

    private void Write(string text)
    {
        player.Input.Type(text);
        player.Wait();
    }
}
