using System.Numerics;
using Engine;
using SkiaSharp;

namespace UI;

/// <summary>A big word on a band from edge to edge of the window: golden, or silver when it is a sad one.</summary>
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

    private static readonly TextStyle Silver = Gold with
    {
        Color = SKColors.White,
        LowerColor = new SKColor(0xFFAEB2DC),
    };

    private readonly Label[] words;

    public Banner(string word, bool isSad = false)
    {
        words = [Word(word, Shadow), Word(word, isSad ? Silver : Gold)];
        Height = 244;
        Children =
        [
            new Picture(isSad ? "ui/banner_grey" : "ui/banner") { Fit = PictureFit.Stretch, Anchor = Anchor.Fill },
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
