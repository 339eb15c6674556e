namespace PlayerData.Message;

/// <summary>
/// The player chose between the data of this device and of the cloud, and the choice is saved. Every feature service
/// loads its data again, at order 99; who shows them follows.
/// </summary>
public readonly record struct SelectSnapshotFinish;
