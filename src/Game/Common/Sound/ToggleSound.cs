namespace Sound;

/// <summary>Plays a click for all buttons and switches, except for buttons that repeat while they are held.</summary>
public sealed class ToggleSound : Component
{
    public void PlaySound() => Game.Sound.PlayInterfaceSound(AudioUtility.GetAudioClip(AudioClipName.button_click));

    protected override void Created() => Game.Interface.Clicked += clicked =>
    {
        if (clicked is not Button { Repeat: not null })
        {
            PlaySound();
        }
    };
}
