namespace PlayerData.Message;

/// <summary>
/// The player chose between the data of this device and of the cloud, and the choice is saved. Every feature service
/// has the new data at order 99 and works out what follows from it at 98; then come sums over several features, such as
/// effects at 97, and at 0 whoever shows any of it.
/// </summary>
public readonly record struct SelectSnapshotFinish;
