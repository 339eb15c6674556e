namespace Settings;

/// <summary>What players have chosen for themselves.</summary>
public sealed class SettingService
{
    /// <summary>Whether battles may shake the picture.</summary>
    public bool IsEnableVibration { get; set; } = true;
}
