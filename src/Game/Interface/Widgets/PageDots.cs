using SkiaSharp;

namespace UI;

/// <summary>A dot for each page: golden for the one that is shown, red where something waits.</summary>
public sealed class PageDots : Row, ISampled
{
    private static readonly SKColor DotColor = new(0xFF8B82E0);
    private readonly Node[] dots;
    private readonly bool[] news;
    private int current;

    public PageDots(int count)
    {
        Gap = 18;
        Height = 30;
        Anchor = Anchor.Top;
        news = new bool[count];
        Children = dots = [.. Enumerable.Range(0, count).Select(static _ => new Node())];
        Show();
    }

    /// <summary>The page that is shown.</summary>
    public int Current
    {
        set
        {
            current = value;
            Show();
        }
    }

    public static Node MakeSample()
    {
        var dots = new PageDots(12) { Current = 4 };
        dots.SetNoti(7, true);
        return dots;
    }

    /// <summary>Sets whether something waits for the player on a page.</summary>
    public void SetNoti(int page, bool value)
    {
        news[page] = value;
        Show();
    }

    private void Show()
    {
        foreach (var (i, dot) in dots.Index())
        {
            dot.Size = i == current ? 22 : 16;
            dot.Corner = dot.Size / 2;
            dot.Fill = i == current ? Palette.Gold : news[i] ? Palette.Alert : DotColor;
        }
    }
}
