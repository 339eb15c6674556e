using Notification;
using SkiaSharp;
using UnlockFeature;

namespace UI;

/// <summary>A small button beside the battle. It is there once its view is built and its feature open.</summary>
public sealed class SideButtonUI : BaseButtonUI
{
    private const float Radius = 42;

    private static readonly TextStyle Caption = TextStyle.Row with { Size = 23, Outline = 0.17f };

    private readonly Entrance entrance;

    /// <param name="view">What it opens.</param>
    /// <param name="feature">What must be open for it to be there.</param>
    /// <param name="icon">Its picture among those of the menu.</param>
    /// <param name="name">The key of its name.</param>
    /// <param name="notification">Which red dot it carries.</param>
    /// <param name="isOffered">What else must hold, such as that something waits there.</param>
    public SideButtonUI(Enum view, FeatureType feature, string icon, string name,
        NotificationType notification = NotificationType.none, Func<bool>? isOffered = null)
    {
        View = view;
        Width = 2 * Radius;
        Height = 100;
        entrance = Add(new Entrance(view, feature) { IsOffered = isOffered });
        Add(new NotificationObserver(notification));
        Add(new Node
        {
            Size = 2 * Radius,
            Corner = Radius,
            Fill = new SKColor(0x611B1236),
            Floats = true,
            Anchor = Anchor.Top,
            Offset = new(0, -6),
        });
        Add(new Picture($"icon_menu/{icon}") { Size = 70, Floats = true, Anchor = Anchor.Top });
        Add(new Label(LocalizeService.GetLocalizedString(name), Caption)
        {
            Align = TextAlign.Center,
            MaxWidth = 122,
            Smallest = 16,
            Floats = true,
            Anchor = Anchor.Bottom,
            Offset = new(0, -2),
        });
    }

    /// <summary>The key of what it opens.</summary>
    public Enum View { get; }

    /// <summary>Looks again whether it should be there.</summary>
    public void Refresh() => entrance.Refresh();
}
