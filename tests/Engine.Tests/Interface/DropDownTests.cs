using System.Numerics;
using Xunit;

namespace Engine.Tests;

public sealed class DropDownTests : IDisposable
{
    private readonly List<int> chosen = [];
    private readonly DropDown fruit;
    private readonly TextInput before = new();
    private readonly Player player;

    public DropDownTests()
    {
        fruit = new DropDown(["apple", "banana", "blueberry", .. Enumerable.Range(0, 60).Select(static i => $"kind {i}")])
        {
            Chosen = chosen.Add,
        };
        player = new Player(new Column { Width = 400, Anchor = Anchor.TopLeft, Children = [before, fruit] });
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_tap_opens_the_list_and_another_one_chooses_or_closes_it()
    {
        Tap(fruit.Center);
        Tap(Item("blueberry").Center);
        Assert.Equal(("blueberry", 2), (fruit.Text, Assert.Single(chosen)));

        foreach (var leave in (Action[])[() => Tap(new Vector2(900, 30)), player.Input.Back])
        {
            player.Input.Back();
            player.Wait();
            Tap(fruit.Center);
            Assert.NotNull(Find("apple"));
            leave();
            player.Wait();
            Assert.Null(Find("apple"));
        }

        Assert.Equal("blueberry", fruit.Text);
    }

    [Fact]
    public void Keys_lead_to_it_and_choose()
    {
        Tap(before.Center);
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
        Assert.Equal("x", before.Text);
    }

    [Fact]
    public void Tab_does_not_reach_below_a_backdrop()
    {
        var above = new TextInput();
        player.Game.Interface.Add(new Box { Children = [new Backdrop(), above] });
        player.Wait();
        Tap(above.Center);
        Press(Key.Tab);
        Write("x");
        Assert.Equal(("", "x"), (before.Text, above.Text));
    }

    private Label Item(string text) => Find(text) ?? throw new InvalidOperationException($"{text} is not shown.");

    private Label? Find(string text) => Below(player.Game.Interface).OfType<Label>().FirstOrDefault(
        label => label.Text == text && label.FindUp<DropDown>() is null);

    private static IEnumerable<SceneObject> Below(SceneObject top) => top.Children.SelectMany(Below).Prepend(top);

    private void Tap(Vector2 place) => player.Tap(place.X, place.Y);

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
