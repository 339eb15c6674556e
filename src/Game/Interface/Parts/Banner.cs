namespace UI;

/// <summary>A big word on a band across the window. The word is golden, or silver on a grey or golden band.</summary>
public sealed class Banner : Box, ILateUpdate
{
    private const float WordBottomMargin = 26;

    private readonly BigWord word;

    public Banner(string text, string hue = Hues.Home, bool isGrey = false)
    {
        Height = 244;
        Children =
        [
            new Picture(isGrey ? "ui/banner_grey" : "ui/banner")
            {
                Ramps = Hues.GetPaletteSwap(hue),
                Fit = PictureFit.Stretch,
                Anchor = Anchor.Fill,
            },
            word = new BigWord(text, 150, isSilver: isGrey || hue == Hues.Season) { Anchor = Anchor.Middle },
        ];
    }

    /// <summary>Whether the banner covers only the battle, and not a sheet that is open beside it.</summary>
    public bool CoversBattleOnly { get; init; }

    void ILateUpdate.LateUpdate()
    {
        // A sheet may open or close beside the battle while the banner is shown.
        if (CoversBattleOnly)
        {
            FitWindow();
        }
    }

    protected override void Created()
    {
        Game.Canvas.RunOnResize(FitWindow, Lifetime);
        word.Scale = new Vector2(0.5f);
        word.Animate().ScaleTo(1, 0.35f, Ease.Back);
    }

    private void FitWindow()
    {
        var visibleArea = Game.Canvas.VisibleArea;
        var overhang = Math.Max(-visibleArea.Left, visibleArea.Right - Canvas.Width);
        var rightOverhang = CoversBattleOnly ? SheetLayout.BattleRight - Canvas.Width : overhang;
        Margin = Margin with { Left = -overhang, Right = -rightOverhang };
        word.Margin = (overhang - rightOverhang, 0, 0, WordBottomMargin);
    }
}
