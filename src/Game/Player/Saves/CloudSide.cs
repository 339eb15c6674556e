namespace PlayerData;

/// <summary>What a device knows of the copies in the cloud.</summary>
internal enum CloudSide
{
    /// <summary>Nobody has answered yet.</summary>
    Unknown,

    /// <summary>This device holds all that they hold.</summary>
    Known,

    /// <summary>They hold what this device has not: the player has to choose.</summary>
    Other,
}
