namespace PlayerData;

/// <summary>How the player's saves in the cloud compare to this device.</summary>
internal enum CloudState
{
    /// <summary>The cloud has not answered yet, or the last upload has failed.</summary>
    Unknown,

    /// <summary>This device has all that the cloud has.</summary>
    InSync,

    /// <summary>The cloud has progress that this device lacks: the player has to choose between the two.</summary>
    Conflict,
}
