/*
 * Holds four on/off switches, all on until saved data says otherwise, and ties each one to a key
 * of its own in Describe.
 */
namespace Settings;

/// <summary>The player's settings.</summary>
public sealed class PlayerSettingCollection : BasePlayerComponent
{
    public bool IsEnableBMG { get; set; } = true;

    public bool IsEnableSoundEffect { get; set; } = true;

    public bool IsEnableAutoSleepMode { get; set; } = true;

    /// <summary>Whether the camera may shake in battles.</summary>
    public bool IsEnableVibration { get; set; } = true;

    /// <summary>
    /// Each property is passed in as the current value and then assigned from the result, so a new
    /// switch needs its own line here.
    /// </summary>
    protected override void Describe(SavedFields fields)
    {
        IsEnableBMG = fields.Value("bmg", IsEnableBMG);
        IsEnableSoundEffect = fields.Value("sound_effect", IsEnableSoundEffect);
        IsEnableAutoSleepMode = fields.Value("auto_sleep_mode", IsEnableAutoSleepMode);
        IsEnableVibration = fields.Value("vibration", IsEnableVibration);
    }
}
