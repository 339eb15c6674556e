using System.Numerics;
using Engine;
using SkiaSharp;

namespace UI;

/// <summary>A big golden word on a band from edge to edge of the window.</summary>
public sealed class Banner : Box
{
    private static readonly SKColor Ink = new(0xFF1B1236);
    private static readonly SKColor Cream = new(0xFFFFFDF0);
    private static readonly TextStyle Shadow = new()
    {
        Size = 150,
        Heavy = true,
        Color = Ink,
        Outline = 0.25f,
        LineHeight = 1.2f,
    };

    private static readonly TextStyle Gold = Shadow with
    {
        Color = new SKColor(0xFFFFF0A8),
        LowerColor = new SKColor(0xFFFF9A2E),
        Outline = 0.1f,
        OutlineColor = Cream,
    };

    private readonly Label[] words;

    public Banner(string word)
    {
        words = [Word(word, Shadow), Word(word, Gold)];
        Height = 244;
        Children =
        [
            new Picture("ui/banner") { Fit = PictureFit.Stretch, Anchor = Anchor.Fill },
            .. words,
        ];
    }

    private static Label Word(string word, TextStyle style) => new(word, style)
    {
        Align = TextAlign.Center,
        Margin = (0, 0, 0, 26),
        MaxWidth = 900,
        Anchor = Anchor.Middle,
    };

    protected override void Created()
    {
        Game.Canvas.Resized += Fit;
        Fit();
        foreach (var word in words)
        {
            word.Scale = new Vector2(0.5f);
            word.Animate().ScaleTo(1, 0.35f, Ease.Back);
        }
    }

    protected override void Destroyed() => Game.Canvas.Resized -= Fit;

    private void Fit()
    {
        var side = (Game.Canvas.Visible.Width - Canvas.Width) / 2;
        Margin = Margin with { Left = -side, Right = -side };
    }
}
