namespace Sound;

/// <summary>Gives all buttons and switches of the interface their click, but for those that go on while they are held.</summary>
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
