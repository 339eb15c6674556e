using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A feature that the expedition sheet leads to: its view, what unlocks it, its red dot and its colour.</summary>
public sealed record ExpeditionPlace(
    ExpeditionType Type, Enum View, FeatureType Feature, NotificationType Notification, string Hue);
