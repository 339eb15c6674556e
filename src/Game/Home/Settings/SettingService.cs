using Settings.Message;

namespace Settings;

/// <summary>
/// The player's settings, such as whether music (BGM) and sound effects have their volume or are silent. A change takes
/// effect at once.
/// </summary>
public sealed class SettingService : PlayerServiceBase<PlayerSettingCollection>
{
    // The sounds of many hits play at the same time. At full volume they would drown out the music.
    private const float SoundVolume = 0.5f;

    public SettingService()
        : base(Saved.SettingCollection) => UpdateDerivedValues();

    /// <summary>Whether the camera may shake in battles.</summary>
    public bool IsEnableVibration => Collection.IsEnableVibration;

    public bool IsEnableBmg() => Collection.IsEnableBMG;

    public bool IsEnableSoundEffect() => Collection.IsEnableSoundEffect;

    public bool IsEnableAutoSleepMode() => Collection.IsEnableAutoSleepMode;

    public void ChangeBmg(bool value)
    {
        Collection.IsEnableBMG = value;
        SavePlayerCollection();
        SetVolumes();
    }

    public void ChangeSoundEffect(bool value)
    {
        Collection.IsEnableSoundEffect = value;
        SavePlayerCollection();
        SetVolumes();
    }

    public void ChangeAutoSleep(bool value)
    {
        Collection.IsEnableAutoSleepMode = value;
        SavePlayerCollection();
        WorldMessenger.Pub(new ChangeSettingSleepMode(value));
    }

    public void ChangeVibration(bool value)
    {
        Collection.IsEnableVibration = value;
        SavePlayerCollection();
    }

    protected override void UpdateDerivedValues() => SetVolumes();

    private void SetVolumes()
    {
        var sound = Game.Current.Sound;
        sound.MusicVolume = IsEnableBmg() ? 1 : 0;
        sound.SoundVolume = IsEnableSoundEffect() ? SoundVolume : 0;
        sound.InterfaceVolume = IsEnableSoundEffect() ? 1 : 0;
    }
}
