namespace PlayerData.Message;

/// <summary>
/// Published when the player has chosen between the data of this device and the cloud. Subscribers are called in
/// the order of <see cref="SubscriberPriority"/>.
/// </summary>
public readonly record struct SelectSnapshotFinish;
