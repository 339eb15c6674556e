using SkiaSharp;

namespace UI;

/// <summary>A row of dots for pages: golden for the page that is shown, red for one with a notification.</summary>
public sealed class PageDots : Row, ISampled
{
    private static readonly SKColor DotColor = new(0xFF8B82E0);
    private readonly Node[] dots;
    private readonly bool[] hasNotification;
    private int currentPage;

    public PageDots(int count)
    {
        Gap = 18;
        Height = 30;
        Anchor = Anchor.Top;
        hasNotification = new bool[count];
        Children = dots = [.. Enumerable.Range(0, count).Select(static _ => new Node())];
        ShowDots();
    }

    /// <summary>The page that is shown.</summary>
    public int CurrentPage
    {
        set
        {
            currentPage = value;
            ShowDots();
        }
    }

    public static Node MakeSample()
    {
        var dots = new PageDots(12) { CurrentPage = 4 };
        dots.SetNoti(7, true);
        return dots;
    }

    /// <summary>Sets whether a page has a notification.</summary>
    public void SetNoti(int page, bool value)
    {
        hasNotification[page] = value;
        ShowDots();
    }

    private void ShowDots()
    {
        foreach (var (i, dot) in dots.Index())
        {
            dot.Size = i == currentPage ? 22 : 16;
            dot.CornerRadius = dot.Size / 2;
            dot.Fill = i == currentPage ? Palette.Gold : hasNotification[i] ? Palette.Alert : DotColor;
        }
    }
}
