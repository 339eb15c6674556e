namespace UI;

/// <summary>A toast with a text. It is reused once it has faded.</summary>
public sealed class ToastNotificationItem : Box
{
    private const float RiseTime = 0.25f;
    private const float VisibleTime = 1;

    // Short enough for the toast to be gone before the next one may appear.
    private const float FadeOutTime = 0.25f;
    private static readonly Vector2 RiseOffset = new(0, -120);

    // While a sheet is open below the battle, the toast is at the top of the sheet, and not in front of the characters.
    private static readonly Vector2 OffsetWithSheet = new(0, 132);

    private readonly Label content = new(TextStyle.Row) { Align = TextAlign.Center, Wraps = true, MaxLines = 2 };

    public ToastNotificationItem()
    {
        MinHeight = 76;
        MinWidth = 300;
        MaxWidth = 1000;
        Padding = (40, 10);
        Background = "ui/toast";
        Anchor = Anchor.Top;
        Margin = (0, 570, 0, 0);
        Add(content);
    }

    public void InitData(string text)
    {
        content.Text = text;
        Active = true;
        Alpha = 1;
        Position = (Board.IsRaised ? OffsetWithSheet : Vector2.Zero) + new Vector2(UIController.ToastOffset, 0);
        Animate().MoveTo(Position + RiseOffset, RiseTime, Ease.Out).Delay(VisibleTime).FadeTo(0, FadeOutTime)
            .Then(() => Active = false);
    }
}
