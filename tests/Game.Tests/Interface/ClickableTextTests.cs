using global::Utils;

namespace Game.Tests.Interface;

public sealed class ClickableTextTests : IDisposable
{
    private const string Description =
        "When a <color=#FFD35A>comet of the evening sky</color> falls, all <color=red>slimes</color> sneeze 3 times, " +
        "and <color=#8CF06A>mushrooms</color> too: a <color=#FFD35A>comet of the evening sky</color>!";

    private readonly Stage stage = new();
    private readonly Engine.Game game;
    private readonly ClickableText text = new() { Width = 420, Anchor = Anchor.TopLeft };
    private readonly List<(int, int)> calls = [];

    public ClickableTextTests()
    {
        game = stage.Game;
        game.Interface.Add(text);
        text.InitData(new ClickableTextDescriptionMessage(7, Description, new Dictionary<string, int>
        {
            ["comet of the evening sky"] = 0,
            ["slimes"] = 1,
            ["sneeze"] = 2,
            ["dragons"] = 3,
        }), (id, number) => calls.Add((id, number)));
        game.Interface.UpdateLayout();
    }

    [Fact]
    public void A_coloured_phrase_stays_on_one_line_and_hands_back_its_number_when_tapped()
    {
        Tap(Assert.Single(Boxes("comet of the evening sky", 0)));
        Tap(Boxes("slimes", 0)[0]);
        Tap(Assert.Single(Boxes("comet of the evening sky", Description.LastIndexOf("comet", StringComparison.Ordinal))));
        Assert.Equal([(7, 0), (7, 1), (7, 0)], calls);
    }

    [Theory]
    [InlineData("times")]     // plain
    [InlineData("mushrooms")] // coloured, but not in the map
    [InlineData("sneeze")]    // in the map, but not coloured
    public void Everything_else_stays_silent(string phrase)
    {
        Tap(Boxes(phrase, 0)[0]);
        Assert.Empty(calls);
    }

    [Fact]
    public void Each_known_phrase_is_underlined_once()
    {
        var underlined = text.Links.Where(static link => link.Color.Alpha > 0)
            .Select(static link => Description.Substring(link.Start, link.Length));
        Assert.Equal(["comet of the evening sky", "slimes", "sneeze"], underlined);
    }

    [Fact]
    public void An_empty_description_shows_nothing()
    {
        text.InitData(default, null);
        game.Frame(0.01);
        Assert.Equal("", text.Text);
        Assert.Empty(text.Links);
    }

    public void Dispose() => stage.Dispose();

    private IReadOnlyList<SkiaSharp.SKRect> Boxes(string phrase, int from) =>
        text.Block.Boxes(Description.IndexOf(phrase, from, StringComparison.Ordinal), phrase.Length);

    private void Tap(SkiaSharp.SKRect box)
    {
        var place = new System.Numerics.Vector2(box.MidX, box.MidY);
        game.Input.Down(place, 1);
        game.Frame(0.01);
        game.Input.Up(place, 1);
        game.Frame(0.01);
    }
}
