using Notification;

namespace UI;

/// <summary>A small button beside the battle.</summary>
public sealed class SideButtonUI : BaseButtonUI
{
    public const float ButtonHeight = 100;

    private const float DiscRadius = 42;

    private static readonly TextStyle NameStyle = TextStyle.Row with { Size = 27, Outline = 0.17f };
    private static readonly TextStyle TimeStyle = NameStyle with { Color = Palette.Gold };

    private readonly SideButton data;
    private readonly ButtonVisibility visibility;
    private readonly Label caption = new(NameStyle)
    {
        Align = TextAlign.Center,
        MaxWidth = 124,
        Floats = true,
        Anchor = Anchor.Bottom,
        Offset = new(0, 2),
    };

    public SideButtonUI(SideButton data)
    {
        this.data = data;
        Width = 2 * DiscRadius;
        Height = ButtonHeight;
        Clicked = data.Open;
        visibility = Add(new ButtonVisibility(data.Feature) { IsOffered = data.IsOffered });
        Add(new NotificationObserver(data.Notification));
        Add(new Node
        {
            Size = 2 * DiscRadius,
            CornerRadius = DiscRadius,
            Fill = Palette.Ink.WithAlpha(0x61),
            Floats = true,
            Anchor = Anchor.Top,
            Offset = new(0, -6),
        });
        Add(new Picture($"icon_menu/{data.Icon}") { Size = 70, Floats = true, Anchor = Anchor.Top });
        Add(caption);
    }

    public SideButtonPlace Place => data.Place;

    /// <summary>The view that the button opens.</summary>
    public Enum View => data.View;

    /// <summary>Updates whether the button is visible, and its caption.</summary>
    public void Refresh()
    {
        visibility.Refresh();
        if (Active)
        {
            ShowCaption();
        }
    }

    private void ShowCaption()
    {
        var timeLeft = data.TimeLeft?.Invoke() ?? TimeSpan.Zero;
        caption.Style = timeLeft > TimeSpan.Zero ? TimeStyle : NameStyle;
        caption.Text = timeLeft.Days >= 2 ? Text(LocalizeConstant.X_D, timeLeft.DaysLeft())
            : timeLeft > TimeSpan.Zero ? timeLeft.ToStringForDisplay()
            : data.Caption?.Invoke() ?? Text(data.Name);
    }
}
