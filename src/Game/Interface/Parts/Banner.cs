namespace UI;

/// <summary>A big word on a band from edge to edge of the window: golden, or silver when it is a sad one or the band is of gold.</summary>
public sealed class Banner : Box
{
    private readonly BigWord word;

    public Banner(string text, string hue = Hues.Home, bool isSad = false)
    {
        Height = 244;
        Children =
        [
            new Picture(isSad ? "ui/banner_grey" : "ui/banner") { Ramps = Hues.Swap(hue), Fit = PictureFit.Stretch, Anchor = Anchor.Fill },
            word = new BigWord(text, 150, isSilver: isSad || hue == Hues.Season) { Margin = (0, 0, 0, 26), Anchor = Anchor.Middle },
        ];
    }

    protected override void Created()
    {
        Game.Canvas.Follow(Fit, Lifetime);
        word.Scale = new Vector2(0.5f);
        word.Animate().ScaleTo(1, 0.35f, Ease.Back);
    }

    private void Fit()
    {
        var side = (Game.Canvas.Visible.Width - Canvas.Width) / 2;
        Margin = Margin with { Left = -side, Right = -side };
    }
}
