namespace PlayerData.Message;

/// <summary>
/// The player chose between the data of this device and of the cloud, and the choice is saved. Who hears it when is told by
/// <see cref="Turn"/>.
/// </summary>
public readonly record struct SelectSnapshotFinish;
