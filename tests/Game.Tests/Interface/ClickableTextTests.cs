using global::Utils;

namespace Game.Tests.Interface;

public sealed class ClickableTextTests : IDisposable
{
    private const string Description =
        "When a <color=#FFD35A>comet of the evening sky</color> falls, all <color=red>slimes</color> sneeze 3 times, " +
        "and <color=#8CF06A>mushrooms</color> too: a <color=#FFD35A>comet of the evening sky</color>!";

    private readonly TestHost host = new();
    private readonly Engine.Game game;
    private readonly ClickableText text = new() { Width = 420, Anchor = Anchor.TopLeft };
    private readonly List<(int, int)> clickedPhrases = [];

    public ClickableTextTests()
    {
        game = host.Game;
        game.Interface.Add(text);
        text.InitData(new ClickableTextDescriptionMessage(7, Description, new Dictionary<string, int>
        {
            ["comet of the evening sky"] = 0,
            ["slimes"] = 1,
            ["sneeze"] = 2,
            ["dragons"] = 3,
        }), (id, number) => clickedPhrases.Add((id, number)));
        game.Interface.UpdateLayout();
    }

    [Fact]
    public void Coloured_phrase_stays_on_one_line_and_passes_its_number_when_clicked()
    {
        Click(Assert.Single(GetBoxes("comet of the evening sky", 0)));
        Click(GetBoxes("slimes", 0)[0]);
        Click(Assert.Single(GetBoxes("comet of the evening sky", Description.LastIndexOf("comet", StringComparison.Ordinal))));
        Assert.Equal([(7, 0), (7, 1), (7, 0)], clickedPhrases);
    }

    [Theory]
    [InlineData("times")]     // plain
    [InlineData("mushrooms")] // coloured, but not in the map
    [InlineData("sneeze")]    // in the map, but not coloured
    public void Other_words_do_not_react_to_clicks(string phrase)
    {
        Click(GetBoxes(phrase, 0)[0]);
        Assert.Empty(clickedPhrases);
    }

    [Fact]
    public void Each_mapped_phrase_is_underlined_once()
    {
        var underlined = text.Links.Where(static link => link.Color.Alpha > 0)
            .Select(static link => Description.Substring(link.Start, link.Length));
        Assert.Equal(["comet of the evening sky", "slimes", "sneeze"], underlined);
    }

    [Fact]
    public void Empty_description_shows_nothing()
    {
        text.InitData(default, null);
        game.RunFrame(0.01);
        Assert.Equal("", text.Text);
        Assert.Empty(text.Links);
    }

    public void Dispose() => host.Dispose();

    private IReadOnlyList<SkiaSharp.SKRect> GetBoxes(string phrase, int from) =>
        text.Block.GetBoxes(Description.IndexOf(phrase, from, StringComparison.Ordinal), phrase.Length);

    private void Click(SkiaSharp.SKRect box)
    {
        var position = new System.Numerics.Vector2(box.MidX, box.MidY);
        game.Input.Down(position, 1);
        game.RunFrame(0.01);
        game.Input.Up(position, 1);
        game.RunFrame(0.01);
    }
}
