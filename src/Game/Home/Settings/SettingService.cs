using Settings.Message;

namespace Settings;

/// <summary>What players have chosen for themselves. Each choice holds at once and after the next start.</summary>
public sealed class SettingService : PlayerServiceBase<PlayerSettingCollection>
{
    // Blows come in crowds: at full volume they would drown the music.
    private const float SoundVolume = 0.5f;

    public SettingService()
        : base(Saved.SettingCollection) => Derive();

    /// <summary>Whether battles may shake the picture.</summary>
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

    protected override void Derive() => SetVolumes();

    private void SetVolumes()
    {
        var sound = Game.Current.Sound;
        sound.MusicVolume = IsEnableBmg() ? 1 : 0;
        sound.SoundVolume = IsEnableSoundEffect() ? SoundVolume : 0;
        sound.InterfaceVolume = IsEnableSoundEffect() ? 1 : 0;
    }
}
