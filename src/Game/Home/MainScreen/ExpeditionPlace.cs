using Notification;
using UnlockFeature;

namespace UI;

/// <summary>A place of the expedition: its view, the feature that unlocks it, its red dot, and its colour.</summary>
public sealed record ExpeditionPlace(
    ExpeditionType Type, Enum View, FeatureType Feature, NotificationType Notification, string Hue);
